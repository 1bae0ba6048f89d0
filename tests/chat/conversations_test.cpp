#include "chat/conversations.h"
#include "chat/outbox.h"
#include "chat/sqlite_helper.h"
#include "data/server_clock.h"
#include "data/user_data.h"
#include "link/credentials.h"
#include "server/hubs/chat/private_chats.h"
#include "support/online_stage.h"

#include <QSignalSpy>
#include <QSqlDatabase>
#include <QSqlQuery>
#include <QTest>

/** No push arrives by itself here: the test says when, since pushes take a way of their own. */
struct Correspondence : OnlineStage {
    static constexpr int mira = 51, kian = 52;

    Correspondence() { signIn(); }

    PrivateChats onServer() { return PrivateChats(server->record(game.the<UserData>().userID())); }
    /** A second after her last one. Gives its push. */
    std::function<void()> miraWrites(const QString& text)
    {
        const int chat = onServer().receive({ mira, "message", text, server->now() + 1000 * ++written + 500 });
        auto message = ChatMessage::createFrom(onServer().latest(chat, 1).maps().at(0));
        message->time = message->time.addMSecs(-400); // a server may round the time that it stores
        return [=, this] { chats.chatMessageRecieved(chat, *message); };
    }
    /** On another device, or to the whole clan. */
    void speakElsewhere(const QString& text)
    {
        PrivateChats(server->record(mira)).receive({ game.the<UserData>().userID(), "message", text, server->now() + 5000 });
    }
    template <class Work> void finish(const Work& work)
    {
        QVERIFY(passUntil([&] { return !work.state()->open(); }));
    }
    void wait(double seconds)
    {
        const double end = game.clock().realTime() + seconds;
        QVERIFY(passUntil([&] { return game.clock().realTime() >= end; }));
    }
    void list() { finish(chats.getChatConversations()); }
    auto open()
    {
        chats.reading = mira;
        return chats.fetch(mira);
    }
    Outcome<RequestEnd> say(const QString& text, int partner = mira)
    {
        return game.the<Outbox>().send(partner, ChatMessage::of(game, { .text = text })).end;
    }
    QString history(int partner = mira)
    {
        QStringList texts;
        for (const ChatMessage& message : chats.history(partner))
            texts << message.message;
        return texts.join(' ');
    }

    Conversations& chats = game.the<Conversations>();
    int written = 0;
};

class ConversationsTest : public QObject {
    Q_OBJECT

private slots:
    void whatIsWrittenDuringAFetchShowsOnce_data()
    {
        QTest::addColumn<bool>("pushedFirst");
        QTest::newRow("the pushes overtake the reply") << true;
        QTest::newRow("the pushes come late") << false;
    }
    void whatIsWrittenDuringAFetchShowsOnce()
    {
        QFETCH(bool, pushedFirst);
        Correspondence stage;
        stage.miraWrites("a");
        stage.list();
        const auto fetch = stage.open();
        const std::vector pushes { stage.miraWrites("ok"), stage.miraWrites("ok"), stage.miraWrites("b") };
        if (!pushedFirst) stage.finish(fetch);
        for (const auto& push : pushes)
            push();
        stage.finish(fetch);
        stage.miraWrites("ok")();
        stage.wait(1);
        stage.finish(stage.open());
        QCOMPARE(stage.history(), "a ok ok b ok");
        stage.list();
        QCOMPARE(stage.chats.unreadConversations(), 0);
    }

    void aLatePushIsKeptThoughItCountsAsRead()
    {
        Correspondence stage;
        stage.miraWrites("a");
        stage.list();
        stage.finish(stage.open());
        const auto push = stage.miraWrites("b"), latePush = stage.miraWrites("c");
        push(); // with it, the server takes both for read
        stage.wait(1);
        stage.chats.reading = -1;
        stage.written = 0; // so this follows at once, and the server sets it one second apart
        stage.miraWrites("c");
        latePush();
        stage.wait(1);
        stage.finish(stage.open());
        stage.wait(0.1);
        QCOMPARE(stage.history(), "a b c c");
    }

    void aLatePushIsNewsThoughThePlayerHasSpokenSince()
    {
        Correspondence stage;
        const auto seen = stage.miraWrites("hi");
        stage.list();
        stage.finish(stage.open());
        stage.wait(1);
        const auto push = stage.miraWrites("wait");
        stage.say("bye");
        stage.chats.reading = -1;
        for (const auto& latePush : { seen, push }) {
            stage.wait(0.5);
            latePush();
            stage.wait(0.5);
            QCOMPARE(stage.chats.newMessagesOf(stage.mira), 1);
        }
        stage.finish(stage.open());
        QCOMPARE(stage.chats.newMessagesOf(stage.mira), 0);
        QCOMPARE(stage.history(), "hi wait bye");
    }

    /** Its player opens the chat between two quick messages. */
    void newsKeepTheirOrderWhileTheListIsOnItsWay()
    {
        Correspondence stage;
        stage.miraWrites("a");
        stage.list();
        stage.finish(stage.open());
        stage.wait(1);
        stage.chats.reading = -1;
        stage.miraWrites("b")();
        stage.open();
        stage.miraWrites("c")();
        stage.wait(1);
        stage.finish(stage.open());
        QCOMPARE(stage.history(), "a b c");
    }

    void aReadMarkThatNeverArrivedDoublesNothingInTheNextRun()
    {
        Correspondence stage;
        stage.server->situations.refused = QStringList { "SetReadConversation" };
        stage.miraWrites("ok");
        stage.list();
        stage.finish(stage.open());
        stage.miraWrites("ok");

        Conversations next(stage.game);
        stage.finish(next.getChatConversations());
        QCOMPARE(next.newMessagesOf(stage.mira), 2);
        next.reading = stage.mira;
        stage.finish(next.fetch(stage.mira));
        QCOMPARE(stage.history(), "ok ok");
    }

    void newsAreAskedForOnceAndOwnMessagesAreNone()
    {
        Correspondence stage;
        stage.miraWrites("hi");
        stage.list();
        int asked = 0;
        stage.server->add(Handler("SocialData").on("GetNewChatMessages", [&](Player&, const ServerObjectMap& request) {
            auto newest = stage.onServer().latest(request.get<qint32>("chat_id"), 1);
            newest.add(newest.maps().at(0).put("sender_id", stage.game.the<UserData>().userID()).put("message", "mine"));
            ++asked;
            return ServerObjectMap().put("messages", newest);
        }));
        const QSignalSpy added(&stage.chats, &Conversations::added);
        stage.finish(stage.open());
        QCOMPARE(stage.history(), "hi");
        QCOMPARE(added.size(), 1);
        QCOMPARE(asked, 1);
    }

    void theServersListIsBelieved()
    {
        Correspondence stage;
        const auto push = stage.miraWrites("hi");
        stage.list();
        QCOMPARE(stage.chats.unreadConversations(), 1);
        stage.onServer().setRead(stage.chats.getChatIdWith(stage.mira)); // from another device
        stage.list();
        QCOMPARE(stage.chats.unreadConversations(), 0);
        push(); // it won't be handed out again
        stage.list();
        QCOMPARE(stage.history(), "hi");
        QCOMPARE(stage.chats.unreadConversations(), 0);

        stage.server->situations.refused = QStringList { "GetChatConversations=not_found" };
        stage.list();
        QVERIFY(stage.chats.listed().empty());
    }

    void aStickerIsNamedInTheList()
    {
        Correspondence stage;
        stage.onServer().receive({ stage.mira, "sticker", "1*2", stage.server->now() });
        stage.list();
        QCOMPARE(stage.chats.listed().at(0).lastMessage, "Sticker");
    }

    void whatThePlayerHasSaidSinceStaysTheLastMessage()
    {
        Correspondence stage;
        stage.miraWrites("hi");
        stage.list();
        stage.server->situations.lost = QStringList { "GetNewChatMessages" };
        stage.finish(stage.open());
        stage.server->situations.lost.clear();
        const auto said = stage.say("hello");
        QVERIFY(stage.passUntil([&] { return !said.open(); }));
        stage.finish(stage.open());
        QCOMPARE(stage.chats.newMessagesOf(stage.mira), 0);
        QCOMPARE(stage.chats.listed().at(0).lastMessage, "hello");
    }

    void eachReplyFindsItsOwnConversation()
    {
        Correspondence stage;
        stage.list();
        stage.miraWrites("hi"); // so the server names no id for this one
        const auto first = stage.say("to Kian", stage.kian), second = stage.say("to Mira");
        QVERIFY(stage.passUntil([&] { return !first.open() && !second.open(); }));
        QCOMPARE(stage.history(stage.kian), "to Kian");
        QCOMPARE(stage.history(), "hi to Mira");
    }

    void theFirstWordIsKeptThoughNoListFollows()
    {
        Correspondence stage;
        const auto said = stage.say("hello");
        QVERIFY(stage.passUntil([&] { return !stage.onServer().conversations().isEmpty(); }));
        stage.server->situations.lost = QStringList { "GetChatConversations" };
        stage.finish(said);
        stage.server->situations = {};
        stage.list();
        QCOMPARE(stage.history(), "hello");
    }

    void aStickerThatIsTappedTwiceArrivesTwice()
    {
        Correspondence stage;
        for (int taps = 0; taps < 2; ++taps) {
            stage.onServer().receive({ stage.mira, "sticker", "1*2", stage.server->now() });
            stage.list();
            stage.finish(stage.open());
            stage.wait(0.1);
        }
        QCOMPARE(stage.history(), "1*2 1*2");
    }

    void whatThePlayerSaysShowsOnce_data()
    {
        QTest::addColumn<bool>("isKnown");
        QTest::newRow("in a chat that is opened again before the reply") << true;
        QTest::newRow("in one that the partner has just begun") << false;
    }
    void whatThePlayerSaysShowsOnce()
    {
        QFETCH(bool, isKnown);
        Correspondence stage;
        if (isKnown) stage.miraWrites("hi");
        stage.list();
        if (!isKnown) stage.miraWrites("hi");

        const auto said = stage.say("hello");
        QString shown = stage.history();
        connect(&stage.chats, &Conversations::changed, [&, known = stage.chats.getChatIdWith(stage.mira)]() mutable {
            const int chat = stage.chats.getChatIdWith(stage.mira);
            if (chat != std::exchange(known, chat)) shown = stage.history();
        });
        connect(&stage.chats, &Conversations::added, [&](int, const ChatMessage& message) { shown += message.message; });
        QVERIFY(stage.passUntil([&] { return !said.open(); }));
        QCOMPARE(shown.count("hello"), 1);
    }

    /** The server files a word to the whole clan in each chat. */
    void whatThePlayerSaysElsewhereLeavesThePartnersNews()
    {
        Correspondence stage;
        stage.miraWrites("hi");
        stage.list();
        stage.speakElsewhere("to all");
        stage.list();
        QCOMPARE(stage.chats.newMessagesOf(stage.mira), 1);
        stage.finish(stage.open());
        QCOMPARE(stage.history(), "hi");
        stage.wait(1); // no read mark follows: with one count for both players, it would stand for the player's word
        QVERIFY(stage.server->store().run("SELECT 1 FROM chat_messages WHERE message = 'hi' AND unread").next());
    }

    void noReadMarkOvertakesAWord()
    {
        Correspondence stage;
        stage.miraWrites("hi");
        stage.list();
        stage.chats.answering = { stage.mira };
        stage.finish(stage.open());
        stage.wait(1);
        QVERIFY(stage.server->store().run("SELECT 1 FROM chat_messages WHERE message = 'hi' AND unread").next());
    }

    void aPushForAnotherAccountOfThePhoneStaysOut()
    {
        Correspondence stage;
        stage.miraWrites("hi");
        stage.list();
        stage.finish(stage.open());
        const int chat = stage.chats.getChatIdWith(stage.mira);
        stage.chats.chatMessageRecieved(chat + 1, { .userId = stage.mira, .message = "secret" });
        stage.wait(1);
        QCOMPARE(stage.history(), "hi");
    }

    void aWordToTheWholeClanReachesEveryAccountOfAPhone()
    {
        Correspondence stage;
        const auto sibling = stage.server->store().createAccount("another phone").value();
        const Said said { stage.mira, "message", "to all", stage.server->now() };
        stage.onServer().receive(said);
        PrivateChats(stage.server->record(sibling.id)).receive(said);
        for (int account = 0; account < 2; ++account) {
            stage.list();
            stage.finish(stage.open());
            QCOMPARE(stage.history(), "to all");
            stage.game.the<Credentials>().store(
                ServerObjectMap().put("username", sibling.userName).put("password", sibling.password));
            stage.signIn();
            stage.chats.forget();
        }
    }

    /** The game's idea of the server's time may be off, and a reply late. */
    void anAnswerFollowsItsQuestionWhateverTheClocksSay()
    {
        Correspondence stage;
        stage.miraWrites("hi");
        stage.list();
        stage.finish(stage.open());
        stage.game.the<ServerClock>().setServerClock(stage.server->now() + 3'600'000);
        stage.finish(stage.say("well?"));
        stage.miraWrites("yes")();
        stage.wait(1);
        stage.finish(stage.open());
        QCOMPARE(stage.history(), "hi well? yes");
    }

    void aWordLeavesThoughNewsKeepComing()
    {
        Correspondence stage;
        const auto said = stage.say("hello");
        QVERIFY(stage.passUntil([&] {
            stage.chats.getChatConversations();
            return !said.open();
        }));
        QCOMPARE(stage.history(), "hello");
    }

    void thePartnersNewsComeBeforeAnAnswer()
    {
        Correspondence stage;
        stage.miraWrites("hi");
        stage.server->situations.lost = QStringList { "GetChatConversations" };
        const auto unsent = stage.say("hello");
        stage.finish(unsent);
        QVERIFY(unsent.value()->lost());
        stage.server->situations.lost.clear();
        stage.finish(stage.say("hello")); // from a chat that has been left
        QCOMPARE(stage.history(), "hi hello");
        QCOMPARE(stage.chats.unreadConversations(), 1);
    }

    void whatNoPushHasBroughtIsntLost_data()
    {
        QTest::addColumn<bool>("answers");
        QTest::addColumn<QStringList>("lost");
        QTest::addColumn<QString>("history");
        QTest::newRow("to the player's answer") << true << QStringList() << "hi wait bye";
        QTest::newRow("to one whose reply is lost") << true << QStringList { "SendMessage" } << "hi wait";
        QTest::newRow("to the read mark of what follows") << false << QStringList() << "hi wait bye";
    }
    void whatNoPushHasBroughtIsntLost()
    {
        QFETCH(bool, answers);
        QFETCH(QStringList, lost);
        QFETCH(QString, history);
        Correspondence stage;
        stage.miraWrites("hi");
        stage.list();
        stage.finish(stage.open());
        stage.wait(1);
        stage.miraWrites("wait");
        stage.server->situations.lost = lost;
        if (answers) {
            stage.say("bye");
            stage.chats.getChatConversations(); // since somebody else has written
        } else {
            stage.miraWrites("bye")();
        }
        stage.wait(1);
        stage.finish(stage.open());
        stage.wait(20);
        QCOMPARE(stage.history(), history);
    }

    void whatIsntTakenIsNoPartOfTheHistory()
    {
        Correspondence stage;
        stage.miraWrites("hi");
        stage.list();
        stage.finish(stage.open());
        stage.server->situations.refused = QStringList { "SendMessage=disabled" };
        const auto refused = stage.say("hello"), behind = stage.say("hello?");
        stage.finish(behind);
        QCOMPARE(refused.value()->error, "disabled");
        QVERIFY(behind.value()->refused() && behind.value()->error.isEmpty());

        stage.server->situations = {};
        stage.server->situations.lost = QStringList { "SendMessage" };
        const auto lost = stage.say("hello");
        stage.finish(lost);
        QVERIFY(lost.value()->lost());
        QCOMPARE(stage.history(), "hi");
    }

    void whatCantBeStoredStaysNew()
    {
        Correspondence stage;
        QSqlDatabase file = QSqlDatabase::addDatabase("QSQLITE");
        file.setDatabaseName(stage.game.folder() + "/chats_db");
        SqliteHelper(stage.game).isConversationExists(1); // makes the table
        QVERIFY(file.open());
        file.exec("CREATE TRIGGER full BEFORE INSERT ON chat_messages BEGIN SELECT raise(ABORT, 'full'); END");
        const QSignalSpy added(&stage.chats, &Conversations::added);
        for (const int written : { 1, 2 }) {
            stage.miraWrites("hi");
            stage.list();
            stage.finish(stage.open());
            QCOMPARE(stage.chats.newMessagesOf(stage.mira), written);
        }
        file.exec("DROP TRIGGER full");
        stage.finish(stage.open());
        QCOMPARE(stage.history(), "hi hi");
        QCOMPARE(stage.chats.newMessagesOf(stage.mira), 0);
        QCOMPARE(added.size(), 2);
    }

    void whatWasDeletedStaysAway()
    {
        Correspondence stage;
        stage.server->situations.damage = [](const QString& command, ServerObjectMap message) {
            if (command != "GetChatConversations") return message;
            ServerObjectArray list;
            for (ServerObjectMap& chat : message.get<ServerObjectArray>("list").maps())
                list.add(chat.put("updated", chat.get<qint64>("updated") - 900)); // it may be dated before its last message
            return message.put("list", list);
        };
        stage.miraWrites("old");
        {
            Conversations yesterday(stage.game);
            stage.finish(yesterday.getChatConversations());
            yesterday.reading = stage.mira;
            stage.finish(yesterday.fetch(stage.mira));
            yesterday.deleteConversation(stage.mira);
        }
        stage.wait(1);
        const auto push = stage.miraWrites("new");
        stage.list();
        push();
        stage.wait(1);
        stage.finish(stage.open());
        QCOMPARE(stage.history(), "new");
    }

    void nobodyReadsTheChatsOfOthers()
    {
        Correspondence stage;
        const int chat = PrivateChats(stage.server->record(stage.kian)).receive({ stage.mira, "message", "secret" });
        QVERIFY(stage.onServer().latest(chat, 10).isEmpty());
        QVERIFY(stage.onServer().conversations().isEmpty());
    }
};

QTEST_GUILESS_MAIN(ConversationsTest)
#include "conversations_test.moc"
