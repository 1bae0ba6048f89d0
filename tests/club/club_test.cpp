#include "club/club_chat_manager.h"
#include "club/club_chat_state.h"
#include "club/club_door.h"
#include "data/localization.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "link/account.h"
#include "link/service.h"
#include "server/core/levels.h"
#include "server/features/club/club_room.h"
#include "server/hubs/chat/said.h"
#include "server/hubs/purchases/sales.h"
#include "support/online_stage.h"

#include <QTest>

struct InTheClub : OnlineStage {
    InTheClub()
    {
        signIn();
        record().change("exp", expFor(6));
        signIn();
        game.the<Agreements>().setTermsAgreed(Agreements::Terms::club);
        door.joinClub();
        passUntil([this] { return club.isJoined(); });
        room = &game.add(std::make_unique<ClubChatManager>());
    }

    PlayerRecord record() { return server->record(game.the<UserData>().userID()); }
    void say(const QString& text)
    {
        room->setDraft(text);
        room->sendDraft();
    }
    /** The next message box, which is closed. */
    QString told()
    {
        auto& dialogs = game.the<DialogManager>();
        if (!passUntil([&] { return dialogs.opened<DialogMessage>(); })) return {};
        const QString message = dialogs.opened<DialogMessage>()->message;
        dialogs.closeAll();
        return message;
    }
    int marked(ChatLine::Mark mark) const { return int(std::ranges::count(room->lines()->all(), mark, &ChatLine::mark)); }

    ClubChatState& club = game.the<ClubChatState>();
    ClubDoor& door = game.add(std::make_unique<ClubDoor>());
    ClubChatManager* room = nullptr;
};

class ClubTest : public QObject {
    Q_OBJECT

private slots:
    void theSixthMessageWaitsInTheInput()
    {
        InTheClub stage;
        for (const char* text : { "1", "2", "3", "4", "pasted\nlines", "6" })
            stage.say(text);
        QCOMPARE(stage.marked(ChatLine::Mark::pending), 5);
        QCOMPARE(stage.told(), "too_many_messages");
        QVERIFY(stage.passUntil([&] { return stage.marked(ChatLine::Mark::delivered) == 5; }));
        stage.pass(19);
        stage.room->sendDraft();
        QCOMPARE(stage.told(), "too_many_messages");
        stage.pass(2);
        stage.room->sendDraft();
        QCOMPARE(stage.room->lines()->all().back().content.text, "6");
    }

    /** A regular breaks each silence after 90 seconds. */
    void nobodyTalksWhileTheComputerSleeps()
    {
        InTheClub stage;
        stage.skipHours(1);
        const auto talk = stage.server->the<ClubRoom>().join(stage.record().id()).get<ServerObjectArray>("recent_messages");
        QVERIFY(talk.size() <= 2);
    }

    void aRefusedBubbleGoesBackIntoTheInput()
    {
        InTheClub stage;
        stage.server->situations.refused = QStringList { "CLUB_SendMessage=invalid_message" };
        stage.say(" hello ");
        stage.say("all");
        QCOMPARE(stage.room->draft(), "");
        stage.room->setDraft("of you"); // typed on
        QCOMPARE(stage.told(), "no_smilies");
        QVERIFY(stage.passUntil([&] { return stage.marked(ChatLine::Mark::pending) == 0; }));
        QCOMPARE(stage.room->draft(), "hello all of you");
    }

    void whoIsKickedHasToWait()
    {
        InTheClub stage;
        for (int times = 0; times < 4; ++times)
            stage.say("spam");
        QCOMPARE(stage.told(), "club_kicked");
        QVERIFY(!stage.club.isJoined());
        stage.skipHours(8.5 / 60);
        stage.door.joinClub();
        QCOMPARE(stage.told(), stage.game.the<LocalizationManager>().of("club_kick_time_left", { 2 }));
    }

    void aDoorThatDoesntOpenEndsTheWaiting()
    {
        InTheClub stage;
        const std::pair<QString, ClubDoor::State> refusals[]
            = { { "club_is_not_active", ClubDoor::Closed }, { "broken", ClubDoor::Unanswered } };
        for (const auto& [error, state] : refusals) {
            stage.server->situations.refused = QStringList { "CLUB_Initialize=" + error };
            stage.door.knock();
            QVERIFY(!stage.told().isEmpty());
            QCOMPARE(stage.door.state(), state);
        }
    }

    void aMessageWaitsForItsSendersArrival()
    {
        InTheClub stage;
        const int stranger = 53;
        const auto said = [&] { return std::ranges::count(stage.room->lines()->all(), stranger, &ChatLine::senderId); };
        stage.record().push("CLUB_Message", ServerObjectMap().put("chat_data", write(Said { stranger, "message", "hi" })));
        stage.pass(1);
        QCOMPARE(said(), 0);
        stage.record().push("CLUB_NewUserJoined", ServerObjectMap().put("user", stage.server->record(stranger).profile()));
        QVERIFY(stage.passUntil([&] { return said() == 1; }));
    }

    void whoWasInIsInWhenAnotherServerGoesOn()
    {
        constexpr int newcomer = 53;
        InTheClub stage;
        stage.game.clock().sleep(5);
        stage.passUntil([frames = 0]() mutable { return ++frames > 30; }); // all that was said has been acknowledged
        stage.startServer();
        stage.server->the<ClubRoom>().join(newcomer);
        QVERIFY(stage.passUntil([&] { return stage.club.currentClubMembers().back().id == newcomer; }));
    }

    void membersChangeAndANewConnectionIsInNoClub()
    {
        InTheClub stage;
        stage.game.the<Account>().setName("Robin");
        QVERIFY(stage.passUntil([&] { return stage.club.currentClubMembers().back().name == "Robin"; }));
        stage.record().change("exp", expFor(30));
        const auto receipt = ServerObjectMap().put("receipt", "r").put("type", "battle_pass").put("shop_id", 190);
        stage.server->the<Sales>().book(*stage.server->player(stage.record().id()), receipt);
        QVERIFY(stage.passUntil([&] { return stage.club.currentClubMembers().back().hasPremiumBattlePass; }));
        stage.signIn();
        QVERIFY(!stage.club.isJoined());
    }
};

QTEST_GUILESS_MAIN(ClubTest)
#include "club_test.moc"
