#include "chat/conversations.h"
#include "chat/sqlite_helper.h"
#include "data/social_connections.h"
#include "engine/clock.h"
#include "kit/dialog_manager.h"
#include "server/hubs/chat/acquaintances.h"
#include "server/hubs/chat/private_chats.h"
#include "social/dialog_chat.h"
#include "support/least_replies.h"
#include "support/sight.h"

#include <QQuickItem>
#include <QQuickWindow>
#include <QSignalSpy>
#include <QSqlDatabase>
#include <QSqlQuery>

static ChatRoom& openRoom(Walk& walk)
{
    return *walk.the<DialogManager>().opened<DialogChat>()->room();
}

WALK(aPlayerIsFoundBefriendedBlockedAndChallenged)
{
    walk.start({ .veteran = true });
    walk.picture("menu");
    walk.server().store().run("UPDATE accounts SET name = 'Happy Tiger 42' WHERE id = 52");
    walk.tap("socialButton");
    walk.tap("friendsTab");
    walk.see("Deniz");
    walk.see("recently");
    walk.picture("friends");
    const std::pair<const char*, const char*> searches[]
        = { { "guest", "invalid_format" }, { "Nobody", "not_found" }, { "Happy Tiger 42", "player52" } };
    for (const auto& [name, outcome] : searches) {
        walk.type("searchName", name);
        walk.tap("search");
        walk.see(outcome);
    }

    walk.tap("player52 > avatar");
    walk.server().situations.refused = QStringList { "UpdateUserConnection=disabled" };
    walk.tap("befriend");
    walk.see("add_friend_disabled");
    walk.tap("ok");
    QCOMPARE(walk.the<SocialConnections>().getSocialConnStatus(52), SocialConnStatus::none);
    walk.server().situations.refused.clear();
    walk.tap("befriend");
    walk.tap("ok");
    walk.see("unfavorite");
    walk.picture("profile");

    walk.tap("profile > chat");
    walk.tap("agree");
    walk.see("no_chats");
    walk.tap("chatMenu");
    walk.tap("block");
    walk.tap("ok");
    QVERIFY(walk.record().load<Acquaintances>().blocks(52));
    walk.type("privateChat > draft", "Hello");
    walk.tap("privateChat > send");
    walk.see("user_is_blocked");
    walk.tap("ok");
    walk.tap("chatMenu");
    walk.tap("unblock");
    walk.tap("ok");
    walk.tap("privateChat > send");
    walk.until([&] { return walk.the<Conversations>().history(52).size() == 2; });
    walk.picture("answered");

    walk.tap("chatMenu");
    walk.tap("privateChat > challenge_player");
    walk.see("matchMenu");
    walk.pass(4);
    walk.picture("match");
    walk.tap("matchMenu");
    walk.tap("matchChat");
    walk.see("Hello");
}

WALK(newsAreFetchedAndAChatIsDeleted)
{
    walk.start({ .language = Language::Arabic, .veteran = true });
    walk.tap("socialButton");
    walk.tap("chatsTab");
    walk.see("conversation56");
    walk.picture("conversations");
    walk.server().situations.lost = QStringList { "GetNewChatMessages" };
    walk.tap("conversation56");
    walk.tap("agree");
    walk.see("privateChat");
    walk.until([&] { return !openRoom(walk).isFrozen(); });
    walk.server().situations.lost.clear();
    walk.back();

    walk.tap("conversation56");
    walk.until([&] { return walk.the<Conversations>().unreadConversations() == 0; });
    QCOMPARE(walk.the<Conversations>().history(56).size(), 2);
    walk.picture("chat");
    walk.tap("chatMenu");
    walk.back(); // closes the menu, not the chat …
    walk.pass(1);
    walk.see("chatMenu");
    walk.back(); // … which the next one does
    walk.tap("conversation56");
    walk.tap("chatMenu");
    walk.tap("chat_delete");
    walk.tap("yes");
    walk.see("no_messeges");
}

WALK(missedNewsComeBeforeThePlayersAnswer)
{
    walk.start({ .veteran = true });
    walk.the<Agreements>().setTermsAgreed(Agreements::Terms::chat);
    walk.server().situations.lost = QStringList { "GetNewChatMessages" };
    DialogChat::show(walk.game(), 56);
    walk.see("toast");
    walk.server().situations.lost.clear();
    walk.type("privateChat > draft", "Hello");
    const QQuickItem& draft = walk.see("privateChat > draft");
    QVERIFY(draft.hasFocus());
    QTest::mouseClick(draft.window(), Qt::LeftButton, {}, Sight::middleOf(walk.see("privateChat")).toPoint());
    QVERIFY(!draft.hasFocus()); // a tap beside the bubbles puts the keyboard away
    walk.tap("privateChat > send");
    walk.until([&] { return walk.the<Conversations>().history(56).size() >= 3; });
    QCOMPARE(walk.the<Conversations>().history(56)[2].message, "Hello");
}
LEAST_REPLIES(missedNewsComeBeforeThePlayersAnswer, { "GetChatConversations", { "has_golden_avatar", "dice_cover" } },
    { "GetNewChatMessages", { "type", "message_hash" } });

WALK(whatNoPushHasBroughtShowsWhenItsChatOpens)
{
    walk.start({ .veteran = true });
    walk.the<Agreements>().setTermsAgreed(Agreements::Terms::chat);
    walk.server().situations.lost = { "PushMessage" };
    PrivateChats(walk.record()).receive({ 51, "message", "Are you there?", walk.server().now() });
    DialogChat::show(walk.game(), 51);
    walk.see("Are you there?");

    const QSignalSpy interruptions(&openRoom(walk), &ChatRoom::frozenChanged);
    PrivateChats(walk.record()).receive({ 51, "message", "Hello?", walk.server().now() });
    walk.the<Conversations>().getChatConversations();
    walk.see("Hello?");
    QCOMPARE(interruptions.size(), 0);
}

WALK(whoTypesOnWhileAMessageIsSentLosesNothing)
{
    walk.start({ .veteran = true });
    walk.the<Agreements>().setTermsAgreed(Agreements::Terms::chat);
    DialogChat::show(walk.game(), 52); // who answers in between
    walk.tap("privateChat > draft");
    walk.server().situations.latency = 300;
    const auto press = [&](const QString& keys) {
        for (const QChar key : keys) {
            QTest::keyClick(&walk.window(), key == '\n' ? Qt::Key_Return : Qt::Key(key.toUpper().unicode()));
            walk.pass(0.09);
        }
    };
    const auto said = [&] {
        QStringList texts;
        for (const ChatMessage& message : walk.the<Conversations>().history(52))
            if (message.userId != 52) texts << message.message;
        return texts.join(' ');
    };
    press("hi\nshall\nwe\nplay");
    walk.picture("underway");
    walk.until([&] { return said().contains("we"); });
    QCOMPARE(said(), "hi shall we");
    QCOMPARE(walk.see("privateChat > draft").property("text"), "play");

    walk.server().situations.refused = { "SendMessage=blocked" };
    press("\na\ngame");
    walk.until([&] { return openRoom(walk).lines()->pending() == 0; });
    QCOMPARE(walk.see("privateChat > draft").property("text"), "play a game");
    QCOMPARE(said(), "hi shall we");

    const QString longest(300, 'x');
    openRoom(walk).setDraft(longest);
    openRoom(walk).sendDraft();
    openRoom(walk).setDraft("and more");
    walk.until([&] { return openRoom(walk).lines()->pending() == 0; });
    press("!");
    QCOMPARE(walk.see("privateChat > draft").property("text"), longest + " and more!");
    walk.tap("privateChat > send");
    QCOMPARE(openRoom(walk).draft(), "and more!");

    walk.server().situations.latency = 3000;
    openRoom(walk).sendDraft();
    walk.back();
    walk.gone("privateChat");
    UserProfileData partner;
    partner.id = 52;
    DialogChat::show(walk.game(), partner);
    walk.see("and more!");
    walk.until([&] { return openRoom(walk).draft().endsWith("and more!"); });
}

WALK(newsCountAlsoWhenTheListWasLost)
{
    walk.start({ .veteran = true });
    walk.the<Agreements>().setTermsAgreed(Agreements::Terms::chat);
    walk.the<Conversations>().forget();
    walk.server().situations.lost = QStringList { "GetChatConversations" };
    DialogChat::show(walk.game(), 56);
    walk.see("toast");
    walk.type("privateChat > draft", "Hello");
    walk.tap("privateChat > send");
    walk.tap("ok"); // there is no answer again
    walk.server().situations.lost.clear();
    walk.tap("privateChat > send");
    walk.back(); // at once
    walk.until([&] { return walk.the<Conversations>().history(56).size() >= 3; });
    QCOMPARE(walk.the<Conversations>().history(56)[2].message, "Hello");
}

WALK(aLongConversationOpensAtItsEnd)
{
    walk.start({ .veteran = true });
    walk.the<Agreements>().setTermsAgreed(Agreements::Terms::chat);
    {
        const QStringList others = QSqlDatabase::connectionNames();
        SqliteHelper store(walk.game());
        QStringList own = QSqlDatabase::connectionNames();
        own.removeIf([&](const QString& name) { return others.contains(name); });
        QSqlDatabase database = QSqlDatabase::database(own.first());
        database.transaction();
        for (int i = 1; i <= 10'000; ++i)
            store.insertChat(walk.the<Conversations>().getChatIdWith(56),
                { 56, ChatMessage::MessageType::message, QString("Message %1").arg(i), walk.game().clock().device() });
        database.commit();
    }
    UserProfileData parisa;
    parisa.id = 56;
    for (const char* time : { "first", "second" }) {
        const std::clock_t began = std::clock(); // only told, since a busy machine must not fail a test
        DialogChat::show(walk.game(), parisa);
        walk.until([&] { return walk.find("Message 10000"); });
        std::printf(
            "Opened in %ld ms of processor time, the %s time\n", (std::clock() - began) * 1000 / CLOCKS_PER_SEC, time);
        walk.see("Message 10000");
        walk.back();
        walk.gone("privateChat");
    }
}
