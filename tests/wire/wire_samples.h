#pragma once

#include "wire/fields.h"
#include "wire/json.h"
#include "wire/wire.h"

#include <QHash>
#include <limits>
#include <random>

enum class Size : qint8 { unknown = -1, small, large = 40 };
enum class Access { open, close };
inline const auto& wireNames(Access)
{
    return enumNames<Access>();
}

struct Part {
    Size size = Size::unknown;
    int count = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required("size"), size);
        field("count", count);
    }
    bool makesSense() const { return count > -100; }
    bool operator==(const Part&) const = default;
};

/** A record with a field of every kind. */
struct Whole {
    bool flag = false;
    quint8 narrow = 0;
    qint64 wide = 0;
    double real = 0;
    QString text;
    Access access = Access::open;
    std::optional<int> maybe;
    Part part;
    std::vector<Part> parts;
    QList<Part> rewards;
    std::vector<int> numbers;
    QHash<QString, float> shares;
    std::map<QString, Part> named;
    std::vector<int> rules;
    ServerObjectMap raw;

    template <class Fields> void fields(Fields& field)
    {
        field("flag", flag);
        field("narrow", narrow);
        field("wide", wide);
        field("real", real);
        field("text", text);
        field("access", access);
        field("maybe", maybe);
        field("part", part);
        field("parts", parts);
        field("rewards", goodOnes(rewards, [](const QString&) { }));
        field("numbers", numbers);
        field("shares", shares);
        field("named", named);
        field("rules", asJson(rules));
        field("raw", raw);
    }
    bool operator==(const Whole&) const = default;
};

inline Whole wholeSample()
{
    const Part part { Size::large, -7 };
    Whole whole { true, 255, std::numeric_limits<qint64>::max(), 0.1, "سلام 🎲", Access::close, 3, part, { part, {} },
        { part }, { 1, -2 }, { { "a", 0.5f } }, { { "b", part } }, { 4, 5 }, {} };
    whole.raw.put("key", "value");
    return whole;
}

/** A message with a value of every type, extremes included. */
template <class... Numbers> ServerObjectMap extremes()
{
    ServerObjectMap map;
    (map.put(QString("least %1").arg(sizeof(Numbers)), std::numeric_limits<Numbers>::lowest()), ...);
    (map.put(QString("most %1").arg(sizeof(Numbers)), std::numeric_limits<Numbers>::max()), ...);
    return map;
}

inline ServerObjectMap messageSample()
{
    ServerObjectArray array;
    array.add(true).add(QString()).add(nullptr).add(ServerObjectArray()).add(ServerObjectMap()).add(qint8(-1));
    return ServerObjectMap()
        .put("whole", extremes<qint8, qint16, qint32, qint64>())
        .put("real", extremes<float, double>().put("infinite", std::numeric_limits<double>::infinity()))
        .put("text", "سلام 🎲\n\"")
        .put("", false)
        .put("numbers", std::vector<qint32> { std::numeric_limits<qint32>::min(), 0, 1 })
        .put("no numbers", std::vector<qint32>())
        .put("array", array);
}

/** An endless, repeatable stream of damaged messages. */
class WireMutations {
public:
    explicit WireMutations(quint32 seed)
        : m_random(seed)
    {
    }

    QByteArray next()
    {
        QByteArray bytes = sample();
        for (int changes = 1 + below(6); changes > 0; --changes)
            damage(bytes);
        return bytes;
    }

private:
    void damage(QByteArray& bytes)
    {
        const int at = below(int(bytes.size()) + 1);
        const int length = below(12);
        switch (below(7)) {
        case 0:
            if (at < bytes.size()) bytes[at] = char(bytes[at] ^ (1 << below(8)));
            break;
        case 1:
            if (at < bytes.size()) bytes[at] = char(below(256));
            break;
        case 2:
            bytes.remove(at, length);
            break;
        case 3:
            bytes.insert(at, bytes.mid(below(int(bytes.size()) + 1), length));
            break;
        case 4: { // a text, list or map that promises far too much
            const char heads[] = { '\x5a', '\x5b', '\x7a', '\x7b', '\x9a', '\x9b', '\xba', '\xbb' };
            bytes.insert(at, heads[below(8)]);
            bytes.insert(at + 1, QByteArray(below(9), char(below(2) ? 0xff : 0x0f)));
            break;
        }
        case 5: {
            const QByteArray other = sample();
            bytes = bytes.left(at) + other.mid(below(int(other.size())));
            break;
        }
        default:
            bytes.truncate(at);
        }
    }

    const QByteArray& sample() { return m_samples[size_t(below(int(m_samples.size())))]; }
    int below(int limit) { return int(m_random() % quint32(limit)); }

    std::mt19937 m_random;
    const std::vector<QByteArray> m_samples { Wire::encode(messageSample()), Wire::encode(write(wholeSample())),
        Wire::encode(ServerObjectMap().put("cmd", "Pong").put("params", ServerObjectMap().put("error", "none"))) };
};

/** Whatever the bytes are: a message that is accepted survives another journey, and can be dumped and read. */
inline bool survives(const QByteArray& bytes)
{
    const auto map = Wire::decode(bytes);
    if (!map) return true;
    Wire::dump(*map);
    const auto whole = read<Whole>(*map);
    const QByteArray again = Wire::encode(*map);
    const auto second = Wire::decode(again);
    return second && Wire::encode(*second) == again && (!whole || read<Whole>(write(*whole)));
}
