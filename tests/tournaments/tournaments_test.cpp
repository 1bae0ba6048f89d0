#include "data/database.h"
#include "data/resource_holdings.h"
#include "data/server_clock.h"
#include "data/user_data.h"
#include "link/command.h"
#include "menu/menu_banners_controller.h"
#include "server/core/levels.h"
#include "server/core/waiting_rewards.h"
#include "server/hubs/tournaments/fake_tournament.h"
#include "server/hubs/tournaments/tournament_field.h"
#include "support/online_stage.h"
#include "tournaments/tournament_games.h"
#include "tournaments/tournament_menu.h"
#include "tournaments/tournaments_manager.h"
#include "wire/json.h"

#include <QTest>

namespace {

constexpr qint64 noon = 1'700'000'000'000;

ServerObjectMap json(const QByteArray& text)
{
    return std::get<ServerObjectMap>(*fromJsonText(text));
}

/** Running since a minute, for `seconds` more, and gone ten seconds later. */
TournamentData running(int id, int seconds, bool promoted = true)
{
    TournamentData data;
    data.id = id;
    data.identifier = "cup";
    data.startTime = noon - 60'000;
    data.finishTime = noon + seconds * 1000;
    data.deactiveTime = data.finishTime + 10'000;
    data.promotion = promoted;
    return data;
}

struct ListStage : Stage {
    TournamentsManager& manager = game.the<TournamentsManager>();

    ListStage() { game.the<ServerClock>().setServerClock(noon); }

    void list(const std::vector<ServerObjectMap>& tournaments)
    {
        ServerObjectArray entries;
        for (const ServerObjectMap& tournament : tournaments)
            entries.add(ServerObjectMap().put("tournament", tournament));
        manager.init(ServerObjectMap().put("new_tournaments", entries));
    }
};

QList<int> idsOf(const TournamentsManager::List& list)
{
    QList<int> ids;
    for (const TournamentController* tournament : list)
        ids << tournament->data().id;
    return ids;
}

}

Q_DECLARE_METATYPE(EntrancePrice)

class TournamentsTest : public QObject {
    Q_OBJECT

private slots:
    void prizesAreFoundByRankAndAddedUp()
    {
        const auto prizes = read<LeaderboardData>(json(R"({ "rewards": [
            { "position": 1, "type": "VelmoraCoin", "amount": 100 },
            { "position": 2, "end_position": 3, "type": "VelmoraCoin", "amount": 50 },
            { "position": 2, "type": "gem", "amount": 7 },
            { "position": 4, "end_position": -5, "type": "VelmoraCoin", "amount": 10 } ] })"))
                                ->rewardManager;
        QCOMPARE(prizes.item(3).size(), 2u);
        QCOMPARE(prizes.item(400).at(0).amount, 10);
        QCOMPARE(prizes.totalCoinReward, 200);
        QCOMPARE(prizes.totalWinners, 3);
        QCOMPARE(prizes.firstWinnerDiceReward, 7);
        QCOMPARE(prizes.maxSingleRewardRank(), 1);
        QVERIFY(prizes.hasInfiniteCoinReward);

        const LeaderboardRewardManager groups(
            { { 1, 1, {}, "VelmoraCoin", 30 }, { 1, 1, {}, "gem", 500 }, { 1, 2, {}, "gem", 5 } });
        QCOMPARE(groups.totalCoinReward, 30);
        QCOMPARE(groups.totalCoinWinnerCount, 1);
        QCOMPARE(groups.firstWinnerCoinReward, 500);
        QCOMPARE(groups.item(1, 2).at(0).amount, 5);
    }

    void boostersHangOnTheirBases()
    {
        LeaderboardData data;
        data.boosters = LeaderboardBoosterData::create(
            { { 1, -1, 2, 0, 2 }, { 2, -1, 2, 0, 1 }, { 3, 1, 3, 9, 5 }, { 4, 1, 3, 9, 3 }, { 5, 9, 3, 9, 0 } });
        QCOMPARE(data.boosters.at(0).id, 2);
        QCOMPARE(data.boosters.at(1).scoreBoosters.at(0).id, 4);
        QCOMPARE(data.getScoreBoosterById(3)->boosterIndex, 1);
        QVERIFY(!data.getScoreBoosterById(5));
    }

    void aBadEntryCostsOnlyItself()
    {
        ListStage stage;
        TournamentData sly = running(3, 50);
        sly.identifier = "../cup";
        stage.list({ write(running(1, 50)).put("ranking_type", "median"), write(running(2, -10)), write(sly) });
        QCOMPARE(idsOf(stage.manager.getAllControllers()), QList { 3 });
        QCOMPARE(stage.manager.getTournamentControllerById(3)->assetKey(), QString());
    }

    void aBadRowOfTheRankingCostsOnlyItself()
    {
        const auto told = UserLeaderboardData::newFrom(json(R"({ "leaderboard_data": { "user_joined_tournament": true,
            "ranks": [{ "user_id": 70, "rank": 1 }, { "user_id": "?", "rank": 2 }, { "user_id": 72, "rank": 3 }] } })"),
            70);
        QVERIFY(told && told->users);
        QCOMPARE(told->users->size(), 2u);
    }

    void whoSharesARankSeesThemselves()
    {
        const auto told = UserLeaderboardData::newFrom(json(R"({ "leaderboard_data": { "user_joined_tournament": true,
            "ranks": [{ "user_id": 72, "rank": 2 }, { "user_id": 70, "rank": 1 }, { "user_id": 71, "rank": 2 }] } })"),
            71);
        QCOMPARE(told->users->size(), 2u);
        QCOMPARE(told->users->back().id, 71);
    }

    void phasesAreToldALittleLate()
    {
        ListStage stage;
        QList<TournamentState> told;
        connect(&stage.manager, &TournamentsManager::stateChanged, [&](int, TournamentState state) { told << state; });
        stage.list({ write(running(1, 10)) });
        stage.pass(10.9);
        QVERIFY(told.isEmpty());
        stage.pass(14);
        QCOMPARE(told, QList { TournamentState::Finished });
        stage.pass(5);
        QCOMPARE(told, QList({ TournamentState::Finished, TournamentState::Deleted }));
    }

    void theCarouselIsFilledUpToThree()
    {
        ListStage stage;
        std::vector list { write(running(1, 80)), write(running(2, 900)), write(running(3, 100, false)),
            write(running(4, 50, false)) };
        stage.list(list);
        stage.manager.saveLastClickedTournamentId(2);
        QCOMPARE(idsOf(stage.manager.getMenuBannerTournaments()), QList({ 2, 4, 1 }));

        list.push_back(write(running(5, 70)).put("mode", "NEWUSER"));
        stage.list(list);
        QCOMPARE(idsOf(stage.manager.getMenuBannerTournaments()), QList { 5 });
    }

    void featuresHaveRoomBesideOneTournament()
    {
        ListStage stage;
        auto& records = stage.game.the<MenuBannersController>();
        records.addKind("Piggy", [] { return CarouselBanner { "piggy", "Menu/BannerCard" }; });
        records.setData({ { 1, "Piggy" } });
        const auto banners = [&] { return stage.game.the<TournamentMenu>().banners().size(); };
        stage.list({ write(running(1, 50)) });
        QCOMPARE(banners(), 1u);
        stage.list({ write(running(1, 50)), write(running(2, 50)) }); // neither has a banner
        QCOMPARE(banners(), 0u);
    }

    void theKindSaysWhatTheNextGameCosts_data()
    {
        QTest::addColumn<QString>("game");
        QTest::addColumn<EntrancePrice>("price");
        QTest::addColumn<int>("secondsSinceTheFreeOne");
        QTest::addColumn<int>("tickets");
        QTest::addColumn<int>("ticketsWithAGoldenOne");
        QTest::newRow("none is free") << "League" << EntrancePrice { 2 } << 9999 << 2 << 2;
        QTest::newRow("not free yet") << "Cup" << EntrancePrice { 2, 600 } << 598 << 2 << 2;
        QTest::newRow("free only after its end") << "Cup" << EntrancePrice { 2, 600 } << 500 << 2 << 2;
        QTest::newRow("free again") << "Cup" << EntrancePrice { 2, 600 } << 600 << 0 << 0;
        QTest::newRow("any golden ticket pays") << "Duel" << EntrancePrice { 2, 0, true } << 9999 << 2 << 0;
        QTest::newRow("a clan's, not free yet") << "ClanWar" << EntrancePrice { 2, 600 } << 598 << 2 << 2;
        QTest::newRow("a clan's, always free") << "ClanWar" << EntrancePrice { 2 } << 0 << 0 << 0;
    }

    void theKindSaysWhatTheNextGameCosts()
    {
        QFETCH(QString, game);
        QFETCH(EntrancePrice, price);
        QFETCH(int, secondsSinceTheFreeOne);
        ListStage stage;
        const auto gameData = ServerObjectMap().put("id", 7).put("game_type", "Physical").put("identifier", game);
        stage.game.the<Database>().init<GameDataManager>(
            ServerObjectMap().put("game_data", ServerObjectArray().add(gameData)));
        auto& games = stage.game.the<TournamentGames>();
        games.addPrice(GameType::Physical, [&](const TournamentData&) { return price; });
        // The tournament has a price and a free period of its own, by which nobody goes
        auto tournament = write(running(1, 50)).put("game_data_id", 7).put("entrance_ticket", 9);
        stage.list({ tournament.put("free_entrance", price.freePeriod ? 0 : 60) });
        stage.manager.getTournamentControllerById(1)->setLastFreePlayed(noon - secondsSinceTheFreeOne * 1000);
        stage.game.clock().setDevice(stage.game.clock().device().addDays(1)); // as a phone corrects its clock

        QTEST(games.entranceOf(1).due(), "tickets");
        const int wait = price.freePeriod - secondsSinceTheFreeOne;
        QCOMPARE(games.entranceOf(1).nextFree.isValid(), wait > 0 && wait < 50);
        UserResourceDTO golden;
        golden.expireDate = noon + 60'000;
        stage.game.the<UserResourceManager>().goldenTicket->initialize(golden);
        QTEST(games.entranceOf(1).due(), "ticketsWithAGoldenOne");
    }

    void aGameStartsOnlyWhenItIsPaidFor()
    {
        ListStage stage;
        auto& games = stage.game.the<TournamentGames>();
        auto& tickets = *stage.game.the<UserResourceManager>().ticket;
        QList<int> started, opened;
        games.addPrice(GameType::None, [](const TournamentData& it) { return EntrancePrice { 2, it.id == 2 ? 60 : 0 }; });
        games.addStart(GameType::None, [&](int id, const Price& price) {
            started << id;
            price.take();
        });
        games.addLeaderboard(GameType::None, [&](int id) { opened << id; });
        stage.list({ write(running(1, 50)), write(running(2, 50)), write(running(3, 50)).put("min_level", 9) });
        tickets.tryAddAmount(3);

        for (const int id : { 3, 1, 1, 2 })
            games.playGame(*stage.manager.getTournamentControllerById(id));
        QCOMPARE(started, QList({ 1, 2 }));
        QCOMPARE(tickets.amount(), 1);

        games.showLeaderboardOnReturn();
        QCOMPARE(opened, QList { 2 });
    }

    void whoeverHasEnteredACupForNewPlayersCanOutgrowIt()
    {
        OnlineStage stage;
        stage.signIn();
        PlayerRecord player(*stage.server, stage.game.the<UserData>().userID());
        FakeTournament(player).offer(true);
        QCOMPARE(TournamentField(*stage.server, *TournamentSchedule(*stage.server).find(31)).enter(player.id()), "");
        player.change("exp", expFor(10));

        auto& tournaments = stage.game.the<TournamentsManager>();
        tournaments.getTournamentsData();
        QVERIFY(stage.passUntil([&] { return !tournaments.getAllControllers().empty(); }));
        QVERIFY(tournaments.getTournamentControllerById(31));
        QVERIFY(!tournaments.getTournamentControllerById(32)); // never entered

        const TournamentField cup(*stage.server, *TournamentSchedule(*stage.server).find(31));
        const auto rivals = cup.standings();
        QVERIFY(rivals.size() >= 5);
        for (const auto& rival : rivals)
            QVERIFY(stage.server->record(rival.player).level() <= 5);
        stage.server->record(rivals[0].player).change("exp", expFor(10));
        QCOMPARE(cup.standings().size(), rivals.size());
    }

    void theServerChargesScoresAndPaysOnceAcrossARestart()
    {
        OnlineStage stage;
        stage.signIn();
        const int player = stage.game.the<UserData>().userID();
        const auto field = [&] { return TournamentField(*stage.server, *TournamentSchedule(*stage.server).find(2)); };
        QVERIFY(stage.server->record(player).change("ticket", 1 - stage.server->record(player).amount("ticket")));
        QCOMPARE(field().enter(player), ""); // free
        QCOMPARE(field().enter(player), "");
        QCOMPARE(field().enter(player), "not_enough_ticket");
        TournamentSeries alwaysFree;
        alwaysFree.gameIdentifier = "ClanWar";
        alwaysFree.entrance = 1;
        const ServerTournament clans { 9999, &alwaysFree, 0, 0, stage.server->now() + 1000, stage.server->now() + 1000 };
        QCOMPARE(TournamentField(*stage.server, clans).enter(player), "");
        stage.server->record(player).grant({ "goldenTicket", 60 });
        QCOMPARE(field().enter(player), "");

        field().addScore(player, 5000);
        field().addScore(player, 10);
        QCOMPARE(field().scoreOf(player), 5000);
        const Command<> stats { { .handler = "Statistics", .name = "Stats", .test = ErrorTest::NoTest } };
        const auto profile = ask(stage.game, stats, ServerObjectMap().put("user_id", player));
        QVERIFY(stage.passUntil([&] { return !profile.open(); }));
        QCOMPARE((*profile.value())->get<ServerObjectMap>("prize_ladder").get<int>("tournaments"), 1);
        const int rival = field().standings().at(1).score;
        const size_t waiting = WaitingRewards(stage.server->record(player)).all().size();

        stage.startServer();
        stage.skipHours(5);
        stage.startServer();
        stage.pass(1);
        QVERIFY(field().standings().at(1).score > rival);
        QCOMPARE(field().enter(player), "tournament_is_not_running");
        const auto rewards = WaitingRewards(stage.server->record(player)).all();
        QCOMPARE(rewards.size(), waiting + 1);
        QVERIFY(rewards.back().title.contains("\"rank\":1"));
    }
};

QTEST_GUILESS_MAIN(TournamentsTest)
#include "tournaments_test.moc"
