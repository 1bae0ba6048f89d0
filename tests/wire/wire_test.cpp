#include "wire_samples.h"

#include "wire/json.h"

#include <QFile>
#include <QJsonDocument>
#include <QtTest>
#include <sys/resource.h>

/** So much more memory than now, and not a byte beyond: who takes more ends the test. */
class MemoryLimit {
public:
    explicit MemoryLimit(rlim_t more)
    {
        QFile statistics("/proc/self/statm");
        if (!statistics.open(QFile::ReadOnly)) qFatal("no /proc");
        const rlim_t pages = statistics.readAll().split(' ').first().toULongLong();
        getrlimit(RLIMIT_AS, &m_before);
        const rlimit limit { pages * 4096 + more, m_before.rlim_max };
        setrlimit(RLIMIT_AS, &limit);
    }
    ~MemoryLimit() { setrlimit(RLIMIT_AS, &m_before); }

private:
    rlimit m_before {};
};

static ServerObjectMap nested(int depth)
{
    ServerObjectMap map;
    for (int i = 1; i < depth; ++i)
        map = ServerObjectMap().put("in", map);
    return map;
}

class WireTest : public QObject {
    Q_OBJECT

private slots:
    void everyTypeKeepsItsWidth()
    {
        const ServerObjectMap message = messageSample().put("deep", nested(Wire::maxDepth - 1));
        const auto back = Wire::decode(Wire::encode(message));
        QVERIFY(back);
        QVERIFY(*back == message);
    }

    void keysKeepTheirOrder()
    {
        const QByteArray text
            = QByteArray("{'z':'a\\':\\\\','m':[{'y':1.5,'':null}],'a:\\'':{'c':true,'b':2}}").replace('\'', '"');
        const auto map = std::get<ServerObjectMap>(*fromJsonText(text));
        QCOMPARE(map.keys(), (QStringList { "z", "m", "a:\"" }));
        QCOMPARE(toJsonText(*Wire::decode(Wire::encode(map))), text);
        QVERIFY(map == fromJson(QJsonDocument::fromJson(text).object()));
        QVERIFY(!fromJsonText("{1: 2}"));
    }

    void refusesHostileBytes_data()
    {
        QTest::addColumn<QByteArray>("bytes");
        QTest::addColumn<QString>("why");
        const auto row = [](const char* name, const char* hex, const char* why) {
            QTest::newRow(name) << QByteArray::fromHex(hex) << QString(why);
        };
        row("nothing", "", "no map");
        row("a list", "80", "no map");
        row("cut off", "a16161", "end of input");
        row("one byte too many", "a000", "more bytes");
        row("the same key twice", "a2 6161 01 6161 02", "key twice");
        row("a number as key", "a1 01 01", "key that is no text");
        row("broken text", "a1 6161 62 c328", "UTF-8");
        row("broken key", "a1 61ff 01", "UTF-8");
        row("long text promised", "a1 6161 7b 000000ffffffffff 61", "end of input");
        row("long list promised", "a1 6161 9a 0fffffff 01", "end of input");
        row("long map promised", "ba 0fffffff 6161 01", "end of input");
        row("int too large", "a1 6161 1a 80000000", "too large");
        row("byte too small", "a1 6161 d9ea68 38 80", "too large");
        row("long too small", "a1 6161 d9eaa0 3b ffffffffffffffff", "too large");
        row("unknown tag", "a1 6161 c1 01", "unknown tag");
        row("tag on a tag", "a1 6161 d9ea68 d9ea68 01", "tag without");
        row("tag on a text", "a1 6161 d9ea68 6161", "tag without");
        row("half an int in an int array", "a1 6161 d84e 43 010203", "int array");
        row("bytes", "a1 6161 41 00", "unknown type");
        row("undefined", "a1 6161 f7", "unknown simple");
        QTest::newRow("too deep") << Wire::encode(nested(Wire::maxDepth + 1)) << "deep";
        QTest::newRow("too long") << QByteArray(Wire::maxMessage + 1, '\xa0') << "too long";
    }

    void refusesHostileBytes()
    {
        QFETCH(QByteArray, bytes);
        QFETCH(QString, why);
        QString reason;
        QVERIFY(!Wire::decode(bytes, &reason));
        QVERIFY2(reason.contains(why), qPrintable(reason));
    }

    void survivesDamagedMessagesInLittleMemory()
    {
        const MemoryLimit limit(100 * 1024 * 1024);
        const QByteArray manyMaps = QByteArray::fromHex("a1 6161 9a 003fff00") + QByteArray(0x3fff00, '\xa0');
        QString why;
        QVERIFY(!Wire::decode(manyMaps, &why));
        QCOMPARE(why, "too many values");

        WireMutations mutations(7);
        for (int i = 0; i < 100'000; ++i) {
            const QByteArray bytes = mutations.next();
            QVERIFY2(survives(bytes), bytes.toHex());
        }
    }

    void readErrorsStickToTheirRecord()
    {
        ServerObjectMap map;
        map.put("in", ServerObjectMap().put("level", "high")).put("none", nullptr);
        QCOMPARE(map.get<qint32>("missing"), 0);
        QCOMPARE(map.get<QString>("none"), QString());
        QVERIFY(map.ok());

        const ServerObjectMap apart = map.record();
        QCOMPARE(map.get<ServerObjectMap>("in").get<qint32>("level"), 0);
        map.get<qint32>("in");
        QCOMPARE(map.error(), "level: text instead of a whole number");
        QVERIFY(apart.ok());
    }

    void onlyAnExactRecordMindsTheWidthOfANumber()
    {
        const ServerObjectMap map
            = ServerObjectMap().put("number", 5.0).put("in", ServerObjectMap().put("number", qint64(5)));
        const auto sum = [](const ServerObjectMap& read) {
            return read.get<qint32>("number") + read.get<ServerObjectMap>("in").get<qint32>("number");
        };
        QCOMPARE(sum(map), 10);
        QVERIFY(map.ok());

        const ServerObjectMap exact = map.exact();
        QCOMPARE(sum(exact), 0);
        QCOMPARE(exact.error(), "number: double instead of int");
    }

    void copiesPartWhenOneIsWrittenTo()
    {
        const ServerObjectMap map = ServerObjectMap().put("level", 1);
        ServerObjectMap copy = map;
        copy.put("level", 2);
        QCOMPARE(map.get<qint32>("level"), 1);
        QCOMPARE(copy.get<qint32>("level"), 2);
    }

    void dumpMasksSecretsAtEveryDepth()
    {
        ServerObjectArray accounts;
        accounts.add(ServerObjectMap().put("phoneNumber", "0912").put("code", 4711).put("id", 5));
        ServerObjectMap map;
        map.put("password", "0912").put("user_token", ServerObjectMap().put("text", "0912")).put("accounts", accounts);
        for (const char* key : { "full_name", "receiver_name", "receiverPhone", "addresses", "new_address" })
            map.put(key, "0912");
        map.put("items", R"([{"id": 1, "receiverPhone": "0912"}])");
        map.put("error_code", 17).put("battle_pass", 18).put("name", "Ali\nforged line").put("chat", QString(5000, 'x'));

        const QString dump = Wire::dump(map);
        for (const char* secret : { "0912", "4711", "\n" })
            QVERIFY2(!dump.contains(secret), qPrintable(dump));
        for (const char* harmless : { "\"id\": 5", "17", "18", "Ali" })
            QVERIFY2(dump.contains(harmless), qPrintable(dump));
        QVERIFY(dump.size() < 1000);
    }

    void recordsTravelAsMessagesAndAsJson()
    {
        const Whole whole = wholeSample();
        const ServerObjectMap map = write(whole);
        QCOMPARE(map.get<QString>("access"), "close");
        QCOMPARE(map.get<QString>("rules"), "[4,5]");
        QVERIFY(read<Whole>(map) == whole);
        QVERIFY(read<Whole>(fromJson(toJson(map))) == whole);
        QVERIFY(read<Whole>(ServerObjectMap().put("text", nullptr)) == Whole());
    }

    void malformedRecordsAreNone_data()
    {
        QTest::addColumn<QString>("json");
        QTest::addColumn<QString>("why");
        const auto row = [](const char* json, const char* why) { QTest::newRow(json) << QString(json) << QString(why); };
        row("{'text': 5}", "text: int instead of a text");
        row("{'flag': 2}", "flag: int instead of a bool");
        row("{'narrow': 256}", "narrow: out of range");
        row("{'narrow': -1}", "narrow: out of range");
        row("{'narrow': 1.5}", "narrow: double instead of a whole number");
        row("{'wide': 1e19}", "wide: double instead of a whole number");
        row("{'real': '1'}", "real: text instead of a number");
        row("{'shares': {'a': 1e300}}", "shares.a: out of range");
        row("{'access': 'ajar'}", "access: unknown name ajar");
        row("{'access': 2}", "access: unknown number");
        row("{'part': {'count': 1}}", "part.size: missing");
        row("{'part': []}", "part: array instead of a map");
        row("{'parts': {}}", "parts: map instead of a list");
        row("{'parts': [{'size': 0}, {'size': 0, 'count': ''}]}", "parts[1].count: text instead of a whole number");
        row("{'parts': [{'size': 0, 'count': -100}]}", "parts[0]: makes no sense");
        row("{'parts': [null]}", "parts[0]: null instead of a map");
        row("{'named': {'b': {'size': 7}}}", "named.b.size: unknown number");
        row("{'rules': '[1,'}", "rules: no JSON");
        row("{'raw': 1}", "raw: int instead of a map");
    }

    void malformedRecordsAreNone()
    {
        QFETCH(QString, json);
        QFETCH(QString, why);
        const ServerObjectMap map = fromJson(QJsonDocument::fromJson(json.replace('\'', '"').toUtf8()).object());
        QVERIFY(!read<Whole>(map));
        QCOMPARE(map.error(), why);
    }

    void listsAreWholeOrKeepTheGoodOnes()
    {
        ServerObjectArray parts;
        parts.add(write(Part { Size::small, 1 }))
            .add(ServerObjectMap().put("size", "huge"))
            .add(write(Part { Size::large, 2 }));
        const ServerObjectMap map = ServerObjectMap().put("parts", parts).put("rewards", parts);

        QStringList bad;
        const auto good = readEach<Part>(map, "parts", [&](const QString& why) { bad.append(why); });
        QCOMPARE(good.size(), 2u);
        QCOMPARE(bad, QStringList("parts[1].size: unknown name huge"));
        QVERIFY(map.ok());

        QVERIFY(!readList<Part>(map, "parts"));
        QVERIFY(!map.ok());
        QVERIFY(readList<Part>(map, "missing")->empty());

        ServerObjectMap rewards = map.record();
        rewards.remove("parts");
        QCOMPARE(read<Whole>(rewards)->rewards.size(), 2);
    }
};

QTEST_GUILESS_MAIN(WireTest)
#include "wire_test.moc"
