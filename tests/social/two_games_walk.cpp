#include "chat/conversations.h"
#include "club/club_chat_manager.h"
#include "club/club_chat_state.h"
#include "club/club_door.h"
#include "data/user_data.h"
#include "kit/dialog_manager.h"
#include "kit/route_manager.h"
#include "link/realtime_server_manager.h"
#include "social/dialog_chat.h"
#include "support/second_player.h"

#include <QQuickItem>

/** What people have said there, without the scripted players. */
static QString saidIn(const ChatLines& lines, const QList<int>& people)
{
    QStringList texts;
    for (const ChatLine& line : lines.all())
        if (people.contains(line.senderId)) texts << line.content.text;
    return texts.join(' ');
}

WALK(twoGamesTalkInTheClubAndInPrivate)
{
    walk.start({ .veteran = true });
    SecondPlayer other(walk);
    const QList people { walk.the<UserData>().userID(), other.id() };
    const auto shown = [&](const QString& list) {
        return saidIn(*walk.see(list + " > messages").property("model").value<ChatLines*>(), people);
    };
    const auto write = [&](const QString& room, const QString& text) {
        walk.type(room + " > draft", text);
        walk.tap(room + " > send");
        walk.pass(0.5);
    };
    const auto answer = [&](ChatRoom& room, const QStringList& texts) {
        for (const QString& text : texts) {
            walk.until([&] { return !room.isFrozen(); });
            room.setDraft(text);
            room.sendDraft();
        }
        walk.pass(0.5);
    };

    other.game.add(std::make_unique<ClubDoor>()).joinClub();
    walk.until([&] { return other.game.the<ClubChatState>().isJoined(); });
    auto& othersClub = other.game.add(std::make_unique<ClubChatManager>());
    answer(othersClub, { "early" });
    walk.tap("socialButton");
    walk.tap("joinClub");
    walk.tap("agree");
    write("clubRoom", "hi");
    walk.see("delivered");
    DialogChat::show(other.game, people[0]);
    walk.until([&] { return other.game.the<DialogManager>().opened<DialogChat>(); });
    ChatRoom& othersChat = *other.game.the<DialogManager>().opened<DialogChat>()->room();

    // One of them is in a match
    walk.the<RouteManager>().open("Match/Challenge/51");
    walk.see("matchMenu");
    answer(othersClub, { "ho", "ho" });
    answer(othersChat, { "ok", "ok" });
    walk.see("toast");
    walk.tap("back");
    walk.clearTheWay();
    walk.tap("socialButton");
    QCOMPARE(shown("clubRoom"), "early hi ho ho");
    QCOMPARE(saidIn(*othersClub.lines(), people), "early hi ho ho");
    const QString conversation = "conversation" + QString::number(other.id());
    walk.tap("chatsTab");
    walk.tap(conversation);
    walk.tap("agree");
    write("privateChat", "back");
    answer(othersChat, { "ok" });
    QCOMPARE(shown("privateChat"), "ok ok back ok");

    // And then away: the message finds no push that could bring it
    walk.the<RealtimeServerManager>().disconnectServer();
    answer(othersChat, { "gone?" });
    walk.restart();
    other.follow(walk);
    walk.clearTheWay();
    walk.tap("socialButton");
    walk.tap("chatsTab");
    walk.tap(conversation);
    write("privateChat", "here");
    QCOMPARE(shown("privateChat"), "ok ok back ok gone? here");
    QCOMPARE(saidIn(*othersChat.lines(), people), "ok ok back ok gone? here");
    QCOMPARE(other.game.the<ClubChatState>().currentClubMembers().back().id, other.id());
}
