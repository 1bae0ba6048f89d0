#include "wire.h"

#include <QCborStreamReader>
#include <QCborStreamWriter>
#include <QDebug>
#include <QRegularExpression>
#include <QSet>
#include <QtEndian>
#include <limits>

namespace {

/** Numbers without a tag are ints; floats and doubles have widths of their own in CBOR. */
enum Tag : quint64 {
    IntArray = 78, // the registered tag for packed little-endian 32-bit integers
    Byte = 60008,
    Short = 60016,
    Long = 60064,
};

class Encoder {
public:
    explicit Encoder(QByteArray* bytes)
        : m_out(bytes)
    {
    }

    void operator()(bool value) { m_out.append(value); }
    void operator()(qint8 value) { whole(Byte, value); }
    void operator()(qint16 value) { whole(Short, value); }
    void operator()(qint32 value) { m_out.append(qint64(value)); }
    void operator()(qint64 value) { whole(Long, value); }
    void operator()(float value) { m_out.append(value); }
    void operator()(double value) { m_out.append(value); }
    void operator()(std::nullptr_t) { m_out.appendNull(); }
    void operator()(const QString& value) { m_out.append(value); }

    void operator()(const std::vector<qint32>& values)
    {
        QByteArray packed(qsizetype(values.size() * sizeof(qint32)), Qt::Uninitialized);
        if (!values.empty()) qToLittleEndian<qint32>(values.data(), qsizetype(values.size()), packed.data());
        m_out.append(QCborTag(IntArray));
        m_out.append(packed);
    }

    void operator()(const ServerObjectMap& map)
    {
        const QStringList keys = map.keys();
        m_out.startMap(quint64(keys.size()));
        for (const QString& key : keys) {
            m_out.append(key);
            std::visit(*this, *map.find(key));
        }
        m_out.endMap();
    }

    void operator()(const ServerObjectArray& array)
    {
        m_out.startArray(quint64(array.size()));
        for (int i = 0; i < array.size(); ++i)
            std::visit(*this, *array.find(i));
        m_out.endArray();
    }

private:
    void whole(Tag tag, qint64 value)
    {
        m_out.append(QCborTag(tag));
        m_out.append(value);
    }

    QCborStreamWriter m_out;
};

/** Reads one message. The first thing that is wrong ends it: from then on `m_why` is set and every value is a null. */
class Decoder {
public:
    explicit Decoder(const QByteArray& bytes)
        : m_in(bytes)
        , m_size(bytes.size())
    {
    }

    std::optional<ServerObjectMap> message()
    {
        if (m_size > Wire::maxMessage) refuse("too long");
        if (!failed() && !m_in.isMap()) refuse("no map");
        const ServerValue map = value(1);
        if (!failed() && m_in.currentOffset() != m_size) refuse("more bytes after the end");
        if (failed()) return {};
        return std::get<ServerObjectMap>(map);
    }

    QString why() const { return m_why; }

private:
    ServerValue value(int depth)
    {
        if (failed()) return nullptr;
        if (++m_values > Wire::maxValues) return refuse("too many values");
        if (depth > Wire::maxDepth) return refuse("nested too deeply");

        switch (m_in.type()) {
        case QCborStreamReader::UnsignedInteger:
        case QCborStreamReader::NegativeInteger:
            return whole<qint32>();
        case QCborStreamReader::Float:
            return simple(m_in.toFloat());
        case QCborStreamReader::Double:
            return simple(m_in.toDouble());
        case QCborStreamReader::SimpleType:
            if (m_in.isBool()) return simple(m_in.toBool());
            if (m_in.isNull()) return simple(nullptr);
            return refuse("unknown simple value");
        case QCborStreamReader::String:
            return text();
        case QCborStreamReader::Tag:
            return tagged();
        case QCborStreamReader::Map:
            return map(depth);
        case QCborStreamReader::Array:
            return array(depth);
        default:
            return refuse("unknown type");
        }
    }

    template <class T> ServerValue simple(T value)
    {
        next();
        return ServerValue(std::in_place_type<T>, value);
    }

    template <class T> ServerValue whole()
    {
        // CBOR keeps a negative number n as -1 - n, so both signs have the same largest magnitude.
        const bool negative = m_in.isNegativeInteger();
        if (!negative && !m_in.isUnsignedInteger()) return refuse("tag without its number");
        const quint64 magnitude = negative ? quint64(m_in.toNegativeInteger()) - 1 : m_in.toUnsignedInteger();
        if (magnitude > quint64(std::numeric_limits<T>::max())) return refuse("number too large for its type");
        return simple(T(negative ? -1 - T(magnitude) : T(magnitude)));
    }

    ServerValue tagged()
    {
        const auto tag = quint64(m_in.toTag());
        next();
        if (failed()) return nullptr;
        switch (tag) {
        case Byte:
            return whole<qint8>();
        case Short:
            return whole<qint16>();
        case Long:
            return whole<qint64>();
        case IntArray:
            return intArray();
        default:
            return refuse("unknown tag");
        }
    }

    ServerValue intArray()
    {
        if (!m_in.isByteArray()) return refuse("tag without its number");
        const QByteArray packed = chunks<QByteArray>([this] { return m_in.readByteArray(); });
        if (packed.size() % qsizetype(sizeof(qint32))) return refuse("broken int array");
        std::vector<qint32> values(size_t(packed.size()) / sizeof(qint32));
        if (!values.empty()) qFromLittleEndian<qint32>(packed.data(), qsizetype(values.size()), values.data());
        return values;
    }

    QString text()
    {
        return chunks<QString>([this] { return m_in.readString(); });
    }

    template <class T, class Read> T chunks(Read read)
    {
        T all;
        auto chunk = read();
        for (; chunk.status == QCborStreamReader::Ok; chunk = read())
            all += chunk.data;
        if (chunk.status == QCborStreamReader::Error) refuse(m_in.lastError().toString());
        return all;
    }

    ServerValue map(int depth)
    {
        ServerObjectMap map;
        m_in.enterContainer();
        while (more()) {
            if (!m_in.isString()) return refuse("key that is no text");
            const QString key = text();
            if (map.has(key)) return refuse("key twice");
            map.put(key, value(depth + 1));
        }
        leave();
        return map;
    }

    ServerValue array(int depth)
    {
        ServerObjectArray array;
        m_in.enterContainer();
        while (more())
            array.add(value(depth + 1));
        leave();
        return array;
    }

    bool more()
    {
        check();
        return !failed() && m_in.hasNext();
    }

    void leave()
    {
        if (!failed()) m_in.leaveContainer();
        check();
    }

    void next()
    {
        m_in.next();
        check();
    }

    void check()
    {
        if (m_in.lastError() != QCborError::NoError) refuse(m_in.lastError().toString());
    }

    std::nullptr_t refuse(const QString& why)
    {
        if (m_why.isEmpty()) m_why = why;
        return nullptr;
    }

    bool failed() const { return !m_why.isEmpty(); }

    QCborStreamReader m_in;
    qsizetype m_size;
    int m_values = 0;
    QString m_why;
};

}

QByteArray Wire::encode(const ServerObjectMap& map)
{
    QByteArray bytes;
    Encoder { &bytes }(map);
    return bytes;
}

std::optional<ServerObjectMap> Wire::decode(const QByteArray& bytes, QString* why)
{
    Decoder decoder(bytes);
    auto map = decoder.message();
    if (why) *why = decoder.why();
    return map;
}

namespace {

/** Keys whose values never reach a log, however they are spelled: "phone_number" is "phoneNumber" is "PhoneNumber". */
bool isSecret(QString key)
{
    static const QSet<QString> secrets {
        "pass", "password", //
        "token", "usertoken", "accesstoken", "useraccesstoken", "notifid", // the last is the address for notifications
        "uniqueid", // a device may leave its account with nothing but this
        "code", "giftcode", //
        "phone", "phonenumber", //
        "email", "mail", //
        "identificationnumber", "nationalid", "nationalcode", //
        "fullname", "postalcode", //
    };
    key = key.remove('_').remove('-').toLower();
    return secrets.contains(key) || key.contains("address") || key.startsWith("receiver"); // where a prize is sent
}

/** Some records travel as JSON in a text, as orders do with their address. */
bool holdsSecrets(const QString& text)
{
    static const QRegularExpression key(R"re("([\w-]+)"\s*:)re");
    for (auto keys = key.globalMatch(text); keys.hasNext();)
        if (isSecret(keys.next().captured(1))) return true;
    return false;
}

class Dump {
public:
    explicit Dump(QString* text)
        : m_out(text)
    {
        m_out.nospace();
    }

    void operator()(bool value) { m_out << value; }
    void operator()(qint8 value) { m_out << int(value); }
    void operator()(std::nullptr_t) { m_out << "null"; }
    template <class Number> void operator()(Number value) { m_out << value; }

    void operator()(const QString& value)
    {
        constexpr int longest = 200;
        if (holdsSecrets(value.left(longest))) return void(m_out << "***");
        m_out << value.left(longest); // in quotes, with line breaks escaped: no text can forge a line of the log
        if (value.size() > longest) m_out << "… (" << value.size() << " characters)";
    }

    void operator()(const std::vector<qint32>& values)
    {
        list(int(values.size()), [&](int i) { (*this)(values[size_t(i)]); });
    }

    void operator()(const ServerObjectArray& array)
    {
        list(array.size(), [&](int i) { std::visit(*this, *array.find(i)); });
    }

    void operator()(const ServerObjectMap& map)
    {
        const char* separator = "{";
        for (const QString& key : map.keys()) {
            m_out << std::exchange(separator, ", ");
            (*this)(key);
            m_out << ": ";
            if (isSecret(key))
                m_out << "***";
            else
                std::visit(*this, *map.find(key));
        }
        m_out << (map.isEmpty() ? "{}" : "}");
    }

private:
    template <class Element> void list(int size, Element element)
    {
        m_out << "[";
        for (int i = 0; i < size; ++i) {
            if (i > 0) m_out << ", ";
            element(i);
        }
        m_out << "]";
    }

    QDebug m_out;
};

}

QString Wire::dump(const ServerObjectMap& map)
{
    QString text;
    Dump { &text }(map);
    return text;
}
