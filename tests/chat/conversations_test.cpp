#include "chat/conversations.h"
#include "chat/sqlite_helper.h"
#include "data/server_clock.h"
#include "data/user_data.h"
#include "engine/preferences.h"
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
        const int chat = onServer().receive({ mira, "message", text, server->now() + 1000 * ++written });
        const auto message = ChatMessage::createFrom(onServer().latest(chat, 1).maps().at(0));
        return [=, this] { chats.chatMessageRecieved(*message); };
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
        UserProfileData profile;
        profile.id = partner;
        return chats.send(profile, ChatMessage::of(game, { .text = text }));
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
        stage.miraWrites("d");
        latePush();
        stage.wait(1);
        stage.finish(stage.open());
        QCOMPARE(stage.history(), "a b c d");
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
        QCOMPARE(stage.history(), "hi bye wait");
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
        stage.finish(stage.open());
        QCOMPARE(stage.history(), "hi");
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

    /** The server calls both "sticker". */
    void aStickerIsNamedAndATypedWordStays()
    {
        Correspondence stage;
        const auto lastMessage = [&] { return stage.chats.listed().at(0).lastMessage; };
        stage.onServer().receive({ stage.mira, "sticker", "1*2", stage.server->now() });
        stage.list();
        QCOMPARE(lastMessage(), "Sticker");
        stage.finish(stage.open());
        stage.list();
        QCOMPARE(lastMessage(), "Sticker");

        stage.miraWrites("sticker");
        stage.list();
        stage.finish(stage.open());
        QCOMPARE(lastMessage(), "sticker");
        stage.list();
        QCOMPARE(lastMessage(), "sticker");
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
        stage.miraWrites("unheard"); // so the server names no id for this one
        const auto first = stage.say("to Kian", stage.kian), second = stage.say("to Mira");
        QVERIFY(stage.passUntil([&] { return !first.open() && !second.open(); }));
        QCOMPARE(stage.history(stage.kian), "to Kian");
        QCOMPARE(stage.history(), "to Mira");
    }

    void afterALostReplyTheServersListTellsWhatBecameOfAWord()
    {
        Correspondence stage;
        stage.miraWrites("hi");
        stage.list();
        stage.finish(stage.open());
        stage.wait(1.5); // a quick answer
        stage.server->situations.lost = QStringList { "SendMessage" };
        stage.server->situations.refused = QStringList { "SendMessage=blocked" };
        const auto refused = stage.say("unheard");
        stage.finish(refused);
        QVERIFY(refused.value()->lost());

        stage.server->situations.refused.clear();
        const auto taken = stage.say("hello");
        stage.finish(taken);
        QVERIFY(*taken.value());
        stage.finish(stage.open());
        QVERIFY(stage.history().contains("hello"));

        stage.server->situations = {};
        stage.finish(stage.say("and again"));
        stage.server->situations.silent = true;
        const auto lost = stage.say("unheard"); // at once, so the list that is known might pass for the answer
        stage.finish(lost);
        QVERIFY(lost.value()->lost());
        QVERIFY(!stage.history().contains("unheard"));
    }

    void aWordThatAnEndingGameLeftIsInTheHistoryIfTheServerHasIt_data()
    {
        QTest::addColumn<QStringList>("before");
        QTest::addColumn<bool>("arrives");
        QTest::addColumn<QStringList>("since");
        QTest::addColumn<QString>("history");
        const QStringList hi { "hi" }, none;
        QTest::newRow("it arrived") << hi << true << none << "hi hello";
        QTest::newRow("the first one arrived") << none << true << none << "hello";
        QTest::newRow("it never arrived") << hi << false << none << "hi";
        QTest::newRow("it never arrived, and the partner wrote") << hi << false << QStringList { "well?" } << "hi well?";
        QTest::newRow("the first one never arrived, and the partner began") << none << false << hi << "hi";
    }
    void aWordThatAnEndingGameLeftIsInTheHistoryIfTheServerHasIt()
    {
        QFETCH(QStringList, before);
        QFETCH(bool, arrives);
        QFETCH(QStringList, since);
        QFETCH(QString, history);
        Correspondence stage;
        for (const QString& text : before)
            stage.miraWrites(text);
        stage.list();
        stage.finish(stage.open());
        stage.wait(5);

        stage.server->situations.lost = QStringList { "SendMessage" };
        stage.server->situations.silent = !arrives;
        stage.say("hello");
        stage.wait(1);
        stage.game.the<RealtimeServerManager>().disconnectServer();
        stage.wait(1);
        stage.server->situations = {};
        for (const QString& text : since)
            stage.miraWrites(text);

        stage.signIn();
        stage.chats.forget();
        stage.list();
        stage.finish(stage.open());
        QCOMPARE(stage.history(), history);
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
        stage.game.the<Preferences>().clear(); // the player logs out …
        stage.chats.forget(); // … and in again
        stage.list();
        QCOMPARE(stage.chats.newMessagesOf(stage.mira), 1);
        stage.finish(stage.open());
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
        QTest::newRow("to the player's answer") << true << QStringList() << "hi bye wait";
        QTest::newRow("to one whose reply is lost") << true << QStringList { "SendMessage" } << "hi wait bye";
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
        QVERIFY(stage.chats.newMessagesOf(stage.mira) > 0);
        stage.finish(stage.open());
        stage.wait(20);
        QCOMPARE(stage.history(), history);
    }

    void whatIsRefusedIsNoPartOfTheHistory()
    {
        Correspondence stage;
        stage.miraWrites("hi");
        stage.list();
        stage.finish(stage.open());
        stage.server->situations.refused = QStringList { "SendMessage=disabled" };
        const auto refused = stage.say("hello");
        QVERIFY(stage.passUntil([&] { return !refused.open(); }));
        QCOMPARE(stage.history(), "hi");
    }

    void whatCantBeStoredShowsOnceAndStaysNew()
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
            QCOMPARE(added.size(), written);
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

        const auto said = stage.say("hello");
        stage.chats.deleteConversation(stage.mira);
        stage.finish(said);
        QVERIFY(stage.chats.listed().empty());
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
