#include "chat/sqlite_helper.h"
#include "support/stage.h"

#include <QSqlDatabase>
#include <QSqlQuery>
#include <QTest>
#include <sys/resource.h>

using Type = ChatMessage::MessageType;

class StoredChatsTest : public QObject {
    Q_OBJECT

private slots:
    void aMessageComesInMillisecondsAndLeavesInSeconds()
    {
        auto data = ServerObjectMap().put("sender_id", 7).put("message", "4*7").put("created", qint64(86'400'999));
        QCOMPARE(ChatMessage::createFrom(data)->type, Type::message);
        const auto sticker = ChatMessage::createFrom(data.put("type", "sticker"));
        QCOMPARE(
            sticker->wrapToServerObject(), ServerObjectMap(data).put("created", qint64(86'400)).put("message_hash", -1));

        Stage stage;
        const ChatContent content = sticker->line(stage.game).content;
        QCOMPARE(QPoint(content.pack, content.number), QPoint(4, 7));
        QCOMPARE(ChatMessage::of(stage.game, content).message, "4*7");
        QVERIFY(!ChatMessage::createFrom(data.put("message", "4_7")));
    }

    void theNewestHundredComeBackAsTheyWere()
    {
        Stage stage;
        const QString text = "'); DROP TABLE chat_messages; -- \"\\ سلام 🎲 %1";
        const QDateTime time = QDateTime::fromSecsSinceEpoch(1'700'000'000);
        SqliteHelper store(stage.game);
        for (int i = 1; i <= 150; ++i)
            store.insertChat(3, { 7, Type::message, text.arg(i), time });
        store.insertChat(4, { 8, Type::master, "12", time });

        const auto messages = store.getChatMessages(3);
        QCOMPARE(messages.size(), 100);
        QCOMPARE(messages.front().message, text.arg(51));
        QCOMPARE(messages.back().message, text.arg(150));
        QCOMPARE(messages.back().time, time);
        store.deleteConversation(3);
        QVERIFY(!store.isConversationExists(3));
        QCOMPARE(store.getChatMessages(4).at(0).type, Type::master);
    }

    void aDamagedFileIsSetAside()
    {
        Stage stage;
        const QString path = stage.game.folder() + "/chats_db";
        const auto say = [&](const QString& text) {
            SqliteHelper store(stage.game);
            store.insertChat(3, { 7, Type::message, text, QDateTime::currentDateTime() });
            return store.getChatMessages(3).size();
        };
        QCOMPARE(say("hi"), 1);
        QCOMPARE(QFile::permissions(path) & (QFile::ReadGroup | QFile::ReadOther), QFile::Permissions());
        for (const int place : { 0, 100 }) { // what it is, and where its table stands
            QFile file(path);
            QVERIFY(file.open(QIODevice::ReadWrite) && file.seek(place) && file.write(QByteArray(4000, 'x')) == 4000);
            file.close();
            QCOMPARE(say("hello"), 1);
            QCOMPARE(say("again"), 2);
            QVERIFY(QFile::exists(path + ".damaged"));
        }

        rlimit files;
        getrlimit(RLIMIT_NOFILE, &files);
        const rlimit none { 0, files.rlim_max };
        setrlimit(RLIMIT_NOFILE, &none);
        say("unheard"); // the game has too many files open; nothing is wrong with this one
        setrlimit(RLIMIT_NOFILE, &files);
        QCOMPARE(say("hi"), 3);

        QVERIFY(QFile::remove(path + ".damaged") && QFile::remove(path) && QDir().mkdir(path)); // nobody can read that
        QCOMPARE(say("hello"), 1);
    }

    void everyRowCanBeShown_data()
    {
        QTest::addColumn<QString>("row");
        QTest::addColumn<QString>("shown");
        const QString invitation = "Come and join our clan A!";
        QTest::newRow("no JSON") << "hello"
                                 << "hello";
        QTest::newRow("no msg") << "{\"type\":\"sticker\"}"
                                << "{\"type\":\"sticker\"}";
        QTest::newRow("unknown type") << "{\"type\":\"song\",\"msg\":\"la\"}"
                                      << "la";
        QTest::newRow("bad sticker") << "{\"type\":\"sticker\",\"msg\":\"3\"}"
                                     << "3";
        QTest::newRow("bad invitation") << "{\"type\":\"join_clan_request\",\"msg\":\"{\"}"
                                        << "{";
        QTest::newRow("invitation")
            << "{\"type\":\"join_clan_request\",\"msg\":\"{\\\"clan_name\\\":\\\"A\\\",\\\"is_invite\\\":true}\"}"
            << invitation;
        QTest::newRow("invitation with added backslashes")
            << "{\"type\":\"join_clan_request\",\"msg\":\"{\\\\\\\"clan_name\\\\\\\":\\\\\\\"A\\\\\\\",\\\\\\\"is_"
               "invite\\\\\\\":true}\"}"
            << invitation;
    }
    void everyRowCanBeShown()
    {
        QFETCH(QString, row);
        QFETCH(QString, shown);
        Stage stage;
        SqliteHelper store(stage.game);
        QSqlQuery insert(QSqlDatabase::database(QSqlDatabase::connectionNames().first()));
        insert.prepare("INSERT INTO chat_messages (chat_id, sender_id, message) VALUES (1, 7, ?)");
        insert.addBindValue(row);
        QVERIFY(insert.exec());

        const ChatContent content = store.getChatMessages(1).at(0).line(stage.game).content;
        QCOMPARE(content.kind, ChatContent::Kind::text);
        QCOMPARE(content.text, shown);
    }
};

QTEST_GUILESS_MAIN(StoredChatsTest)
#include "stored_chats_test.moc"
