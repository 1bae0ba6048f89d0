#include "chat/conversations.h"
#include "clan_steps.h"
#include "clan_tab.h"
#include "clans/clan_chat.h"
#include "clans/clan_manager.h"
#include "clans/clan_popup.h"
#include "clans/clan_post.h"
#include "clans/clan_tournament_result.h"
#include "data/localization.h"
#include "data/server_variables.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "kit/toast.h"
#include "match/match.h"
#include "server/features/clans/clan_contest.h"
#include "server/features/ladder/ladder_game.h"
#include "server/features/online/game_store.h"
#include "server/hubs/chat/private_chats.h"
#include "support/fault_table.h"
#include "support/least_replies.h"
#include "support/second_player.h"
#include "support/sight.h"

#include <QQuickItem>
#include <QQuickWindow>

static constexpr int luckyStars = 1, snakeEyes = 9; // open clans of three

/** The ranking of a dialog, once the player's row stands still. */
template <class Dialog> static const RankingList& settledRanking(Walk& walk)
{
    const auto dialog = [&] { return walk.the<DialogManager>().opened<Dialog>(); };
    walk.until([&] { return dialog() && dialog()->list()->own() >= 0 && !dialog()->list()->isLocked(); });
    return *dialog()->list();
}

/** The player has a new game against the other on the screen. */
static void playATurnEach(Walk& walk, SecondPlayer& other)
{
    const auto& match = walk.the<Match>();
    walk.tap("roll");
    walk.tap("rule12"); // it never scores 0
    walk.tap("play");
    walk.until([&] { return match.state() == Match::OpponentTurn; });

    auto& theirs = other.game.the<Match>();
    const int gameId = GameStore(walk.server().store()).of(other.id()).at(0).id;
    other.game.the<RouteManager>().open("Match/Resume/Normal/" + QString::number(gameId));
    walk.until([&] { return theirs.turn()->canRoll() && !theirs.turn()->isRollPaused(); });
    QCOMPARE(theirs.opponent()->profile().id, walk.record().id());
    theirs.turn()->onClickRoll();
    walk.until([&] { return theirs.turn()->canHold() && !theirs.turn()->isRollPaused(); });
    theirs.board()->rules().at(12)->onClickRule();
    theirs.turn()->onClickPlay();
    walk.until([&] { return match.opponent()->shownScore() > 0; });
}

WALK(twoGamesFoundJoinChatPlayAndPart)
{
    walk.start({ .veteran = true });
    SecondPlayer other(walk);
    linkToPlatform(walk.server().record(other.id()));
    other.signIn(walk);
    auto& othersClans = other.game.the<ClanManager>();
    auto& othersDialogs = other.game.the<DialogManager>();
    const QString id = QString::number(other.id());

    const int gems = walk.record().amount("gem");
    openClanTab(walk);
    walk.picture("list");
    walk.tap("foundTab");
    walk.type("clanName", "Owls");
    walk.type("clanDescription", "<b>Hoot</b>");
    walk.tap("clanType > next");
    walk.tap("pickLogo");
    walk.tap("logo5");
    walk.picture("form");
    walk.tapTwice("submitClan");
    walk.see("ownClan");
    QCOMPARE(walk.record().amount("gem"), gems - 5);
    QCOMPARE(walk.the<UserData>().gem(), gems - 5);
    QCOMPARE(walk.the<UserData>().profile().clanLogo, 5);

    const auto otherLooksAtTheClan = [&](const QString& button) -> ClanPopup& {
        ClanPopup::showClan(other.game, *walk.the<ClanManager>().clanData(), true);
        auto& popup = *othersDialogs.opened<ClanPopup>();
        walk.until([&] { return popup.buttons() == QStringList { button }; });
        return popup;
    };
    otherLooksAtTheClan("requestJoin").joinClick();
    walk.until([&] { return othersDialogs.opened<DialogMessage>(); });
    othersDialogs.opened<DialogMessage>()->press(0);
    walk.the<RouteManager>().open("Chat/" + id);
    walk.tap("agree");
    walk.see("acceptClanRequest");
    walk.picture("request");
    walk.server().situations.refused = { "CLAN_AcceptJoinRequest=clan_is_full" };
    walk.tap("acceptClanRequest");
    walk.see("clan_is_full");
    walk.tap("ok");
    walk.server().situations.refused.clear();
    walk.tap("acceptClanRequest");
    walk.see("accept_join_request_clan_success");
    walk.clearTheWay();
    QVERIFY(othersClans.clanData());

    auto& othersChat = other.game.add(std::make_unique<ClanChat>());
    const auto othersLine = [&](const std::function<bool(const ChatLine&)>& is) {
        walk.until([&] { return std::ranges::any_of(othersChat.lines()->all(), is); });
        return *std::ranges::find_if(othersChat.lines()->all(), is);
    };
    walk.type("clanRoom > draft", "Welcome");
    walk.tap("clanRoom > send");
    othersLine([](const ChatLine& line) { return line.content.text == "Welcome"; });
    walk.tap("clanRoom > pickSticker");
    walk.tap("sticker2");
    walk.gone("stickers"); // in a clan one is enough
    othersChat.setDraft("Thanks");
    othersChat.sendDraft();
    const QQuickItem& thanks = walk.see("Thanks");
    walk.pass(0.5); // it pops up
    QTest::mousePress(thanks.window(), Qt::LeftButton, {}, Sight::middleOf(thanks).toPoint());
    walk.until([&] { return walk.find("clan_report"); });
    QTest::mouseRelease(thanks.window(), Qt::LeftButton);
    walk.picture("held");
    walk.tap("clan_report");
    walk.see("clan_chat_report_success");
    walk.tap("ok");

    const auto& room = *walk.see("clanRoom").property("room").value<ClanChat*>();
    walk.until([&] { return room.property("onlineMemberCount") == 2; });
    othersChat.sendChallengeMessage();
    walk.see("takeChallenge");
    walk.picture("chat");
    walk.tap("takeChallenge");
    walk.see("roll");
    QCOMPARE(walk.the<Match>().opponent()->profile().id, other.id());
    othersLine([&](const ChatLine& line) { return line.details.value("rivalId") == walk.record().id(); });
    playATurnEach(walk, other);
    walk.tap("back");
    walk.clearTheWay();

    openClanTab(walk);
    walk.clearTheWay(); // the tournament introduces itself
    walk.see("rival");
    const ClanPopup& othersPopup = otherLooksAtTheClan("leave");
    walk.tap("ownClan");
    const auto take = [&](const QString& action) {
        walk.tap("member" + id);
        walk.tap("memberActions > " + action);
    };
    walk.tap("member" + id);
    walk.back(); // closes the choice, not the clan's page
    take("promote");
    walk.until([&] { return othersPopup.buttons().contains("leaderMessage"); });
    take("mute");
    walk.until([&] { return othersPopup.playerClanUser()->isMuted; });
    walk.picture("members");
    othersChat.setDraft("Hey!");
    othersChat.sendDraft();
    walk.until([&] { return othersChat.draft() == "Hey!"; }); // it is taken back
    QCOMPARE(othersDialogs.opened<DialogMessage>()->message, "clan_user_muted");
    othersDialogs.opened<DialogMessage>()->press(0);

    walk.tap("leaderMessage");
    walk.type("words", "Behave");
    walk.server().situations.lost = { "PushMessage" };
    PrivateChats(walk.record()).receive({ other.id(), "message", "Sorry", walk.server().now() });
    walk.tap("sendToAll");
    walk.see("clan_leader_message_sent");
    walk.tap("ok");
    auto& chats = walk.the<Conversations>();
    chats.getChatConversations();
    walk.until([&] { return !chats.isAsking(); });
    walk.server().situations.lost.clear();
    QCOMPARE(chats.newMessagesOf(other.id()), 1); // though the player has since had the last word
    walk.the<Preferences>().remove("clan_leader_message_timer"); // as on another phone
    walk.tap("leaderMessage");
    walk.type("words", "Behave better");
    walk.tap("sendToAll");
    walk.see("leader_message_too_early");
    walk.tap("ok");
    walk.tap("leaderMessageBox > close");
    take("kick");
    walk.tap("yes");
    walk.until([&] { return !othersClans.clanData(); });
    QVERIFY(other.game.the<Toast>().text().contains("Owls")); // who has been kicked reads so
    QVERIFY(!othersDialogs.opened<DialogMessage>()); // but isn't held up, maybe in a match
    QVERIFY(othersChat.lines()->all().empty());

    auto clan = *walk.the<ClanManager>().clanData();
    clan.requiredLevel = 7; // none of the form's own
    walk.the<ClanManager>().setClanData(clan);
    walk.tap("edit");
    walk.type("clanEdit > clanName", "Wise  Owls");
    walk.tap("clanEdit > submitClan");
    walk.see("ownClan > Wise  Owls");
    QCOMPARE(walk.the<ClanManager>().clanData()->requiredLevel, 7);
    QCOMPARE(walk.the<ClanManager>().clanData()->description, "<b>Hoot</b>");
    QCOMPARE(walk.the<ClanManager>().clanData()->clanType, ClanType::close);
}
LEAST_REPLIES(twoGamesFoundJoinChatPlayAndPart, { "CLAN_Create", { "error", "description" } }, { "CLAN_Edit", { "error" } },
    { "CLAN_RequestJoin", { "error" } }, { "CLAN_AcceptJoinRequest", { "error" } }, { "CLAN_Promote", { "error" } },
    { "CLAN_Kick", { "error" } }, { "CLAN_SendChatMessage", { "error" } }, { "CLAN_GetMembers", { "clan_rank" } },
    { "CLAN_ChatHistory", { "score" } }, { "CLAN_Search", { "description", "required_level", "member_count", "score" } });

WALK(aGuestHasToLinkAnAccountBeforeJoining)
{
    walk.start({ .language = Language::Local });
    openClanTab(walk);
    walk.picture("too low");
    walk.give("exp", expFor(5));
    const auto join = [&] {
        walk.restart();
        walk.clearTheWay();
        openClanTab(walk);
        walk.tap("clan" + QString::number(luckyStars));
        walk.tap("join");
    };
    join();
    walk.tap("clan_request_link_account_no_button");
    walk.picture("a clan");
    walk.back();
    walk.tap("foundTab"); // nor founding one
    walk.tap("clan_request_link_account_no_button");
    QVERIFY(!walk.sees("clanName"));
    linkToPlatform(walk.record());
    join();
    walk.see("takeChallenge"); // the others have noticed
    walk.picture("welcome");
    walk.the<RouteManager>().open("Profile/56");
    walk.see("profileClan");
    walk.picture("profile");
    walk.tap("profileClan");
    walk.see("clanPopup > Royal Flush");
    walk.back();
    walk.tap("profile > close");
    walk.tap("ownClan");
    walk.tap("leave");
    walk.tap("ok");
    walk.see("findTab");
}

WALK(anInvitedPlayerComesInAndInvitesAnother)
{
    constexpr int royalFlush = 2, itsLeader = 56, clanless = 1044;
    walk.start({ .veteran = true });
    openClanTab(walk);
    walk.see("clans > Royal Flush");
    walk.skipHours(0.02);
    walk.the<RouteManager>().open("Chat/" + QString::number(itsLeader));
    walk.tap("agree");
    walk.see("showClan");
    walk.picture("invitation");
    walk.tap("showClan");
    walk.see("clanPopup > member" + QString::number(itsLeader));
    QVERIFY(!walk.sees("requestJoin"));
    walk.back();
    walk.tap("acceptClanRequest");
    walk.see("accept_invite_clan_success");
    walk.clearTheWay();
    walk.see("ownClan > Royal Flush");

    ClanAffairs(walk.server().record(itsLeader)).take(ClanAffairs::Measure::Promote, walk.record().id());
    walk.the<RouteManager>().open("Profile/" + QString::number(clanless));
    walk.tap("inviteToClan");
    walk.see("clan_send_join_req_success");
    walk.until([&] { return ClanRegister(walk.server()).seatOf(clanless).clan == royalFlush; });
    walk.clearTheWay();

    walk.the<MenuUIManager>().scrollTo(MenuUIManager::Home);
    walk.picture("home");
    walk.tap("socialButton");
    walk.the<RouteManager>().open("Profile/" + QString::number(itsLeader));
    walk.tap("profileClan");
    for (int covers = 0; covers < 2; ++covers) { // the page opens with its tournament, and that with what it is about
        walk.pass(1);
        walk.back();
    }
    walk.tap("ownClan");
    walk.clearTheWay();
    walk.the<MenuUIManager>().scrollTo(MenuUIManager::Home);
    walk.the<RouteManager>().open("Profile/" + QString::number(walk.record().id()));
    walk.tap("profileClanLogo");
    walk.until([&] { return walk.the<DialogManager>().opened<ClanTournamentResult>(); });
}

WALK(theMembersStayInPlaceWhileTheirLeaderIsAtWork)
{
    walk.start({ .veteran = true });
    const int clan = ClanRegister(walk.server()).found({ "Owls", "", "open", 3, 5 }, walk.record().id()).id;
    int last = 0;
    for (int number = 0; number < 20; ++number) {
        last = walk.server().store().createAccount(QString("phone %1").arg(number))->id;
        admitToClan(walk.server().record(last), clan);
    }
    openClanTab(walk);
    walk.clearTheWay(); // the tournament introduces itself
    walk.tap("ownClan");
    walk.see("clanPopup > leave");
    walk.pass(1);
    walk.drag("clanPopup > ranking", { 0, -2500 });
    for (const QString measure : { "mute", "unmute" }) {
        walk.tap("member" + QString::number(last));
        walk.tap("memberActions > " + measure);
        walk.pass(2);
        QVERIFY(walk.sees("member" + QString::number(last)));
    }

    ServerSituations& situations = walk.server().situations;
    situations.damage = [&](const QString& name, const ServerObjectMap& message) {
        situations.silent = name == "CLAN_Mute"; // so the list is old for a while
        return message;
    };
    for (int times = 0; times < 2; ++times) {
        walk.tap("member" + QString::number(last));
        walk.tap("memberActions > mute");
    }
    situations.damage = {};
    situations.silent = false;
    walk.pass(10);
    QVERIFY(ClanRegister(walk.server()).seatOf(last).muted);

    walk.tap("member" + QString::number(last));
    ClanAffairs(walk.server().record(last)).leave();
    walk.pass(1);
    walk.tap("memberActions > kick"); // too late
    walk.pass(1);
    QVERIFY(walk.sees("clanPopup > leave"));
}

/** The veteran is in a clan, and looks at its tournament. */
static void reachTheClanWar(Walk& walk)
{
    walk.start({ .veteran = true });
    admitToClan(walk.record(), snakeEyes);
    walk.until([&] { return walk.the<ClanManager>().clanData().has_value(); });
    openClanTab(walk);
    walk.see("clan_info_play");
    walk.back();
}

WALK(theClansHelpKnowsHowManyMembersCount)
{
    reachTheClanWar(walk);
    walk.the<ServerVariables>().setData({}); // a server that names no number
    walk.tap("info");
    walk.tap("slides > next");
    walk.see("clan_info_top");
    walk.picture("help");
    walk.see(walk.the<LocalizationManager>().of("clan_info_top_text", { 5 }));
}

WALK(aClanTournamentGameLiftsClanAndMember)
{
    reachTheClanWar(walk);
    const int clanRank = settledRanking<ClanTournamentResult>(walk).ownRank();
    walk.tap("own row");
    QCOMPARE(settledRanking<ClanPopup>(walk).ownRank(), 4);
    walk.back();
    walk.tap("enter");
    walk.see("opening");

    // On to the last turn of a fine game
    auto kept = walk.record().load<LadderGames>();
    kept.games.at(0).side.scores = { 5, 10, 15, 20, 25, 30, 30, 30, 25, 30, 40, 50, -1 };
    kept.games.at(0).round = { .dice = { 1, 2, 4, 4, 6 }, .rollCount = 3, .roundIndex = 12 };
    walk.record().save(kept);
    walk.the<Loading>().loadScene("Menu");
    walk.tap("go on");
    walk.tap("rule12");
    walk.tap("play");
    walk.see("replay");
    const auto logo = walk.the<UserData>().profile().clanLogo;
    walk.the<UserData>().setClanLogo({}); // as when the leader has thrown the player out
    walk.tap("replay");
    walk.see("users_no_clan_banner_click");
    walk.tap("ok");
    walk.the<UserData>().setClanLogo(logo);
    walk.tap("leave");

    QVERIFY(settledRanking<ClanTournamentResult>(walk).ownRank() < clanRank);
    QVERIFY(settledRanking<ClanTournamentResult>(walk).gained() > 0);
    walk.picture("the clan has climbed");
    walk.tap("own row");
    QCOMPARE(settledRanking<ClanPopup>(walk).gained(), 3);
    walk.picture("the member has climbed");
    walk.tap("clanPopup > leave");
    walk.see("top_member_cant_leave");
    walk.tap("ok");
    walk.pass(1);
    walk.back();

    // The next free game comes four hours after the last, and the golden ticket is over before
    walk.skipHours(2.1);
    const int tickets = walk.record().amount("ticket");
    walk.picture("the next costs");
    walk.tap("enter");
    walk.see("opening");
    QCOMPARE(walk.record().amount("ticket"), tickets - 1);
    compareHoldings(walk);
}

WALK(theClanTournamentsEndStopsItsGame)
{
    reachTheClanWar(walk);
    TournamentField(walk.server(), *ClanContest(walk.server()).tournament()).addScore(walk.record().id(), 5000);
    walk.tap("enter");
    walk.see("roll");
    walk.skipHours(10.1);
    walk.see("tournament_time_finished");
    walk.tap("ok");
    walk.see("get rewards");
    walk.picture("over");
    walk.tap("get rewards");
    walk.until([&] { return walk.find("First place: Clan War"); });

    walk.restart(24); // to the next one, which needs no introduction
    walk.clearTheWay();
    openClanTab(walk);
    walk.see("ranking");
}
