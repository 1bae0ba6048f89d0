#include "data/local_notifications.h"
#include "data/resource_holdings.h"
#include "data/server_clock.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "leaderboard/base_leaderboard.h"
#include "leaderboard/install_leaderboard.h"
#include "leaderboard/premier_league.h"
#include "rewards/user_reward_manager.h"
#include "server/hubs/tournaments/tournament_field.h"
#include "support/online_stage.h"
#include "tournaments/install_tournaments.h"
#include "tournaments/tournament_banner.h"
#include "tournaments/tournament_games.h"

#include <QTest>

/** A device that knows when it is to remind of something. */
struct Reminders : NotificationScheduler {
    int schedule(const Notification& notification) override
    {
        planned[++last] = notification.fireTime;
        return last;
    }
    void cancel(int id) override { planned.remove(id); }

    QMap<int, QDateTime> planned;
    int last = 0;
};

/** A player who has signed in, and a kind of game that costs a ticket and only counts its starts. */
struct Contestant : OnlineStage {
    Contestant()
    {
        installTournaments(game);
        installLeaderboard(game);
        games.addPrice(GameType::Physical, [](const TournamentData&) { return EntrancePrice { 1, 7200 }; });
        games.addStart(GameType::Physical, [this](int, const Price& price) {
            ++starts;
            price.take();
            games.startAnswered(true);
        });
        signIn();
    }

    int idOf(const QString& identifier)
    {
        for (const TournamentController* tournament : game.the<TournamentsManager>().getAllControllers())
            if (tournament->data().identifier == identifier && tournament->isInActiveStates()) return tournament->data().id;
        qFatal("No tournament %s", qPrintable(identifier));
    }
    BaseLeaderboard* screen() { return game.the<DialogManager>().opened<BaseLeaderboard>(); }
    bool offers(BaseLeaderboard::Offer offer)
    {
        return passUntil([=, this] { return screen() && screen()->offer() == offer; });
    }

    TournamentGames& games = game.the<TournamentGames>();
    NumericUserResource& tickets = *game.the<UserResourceManager>().ticket;
    Reminders& reminders
        = static_cast<Reminders&>(game.keep<NotificationScheduler>(std::make_unique<Reminders>())); // before the login's
    int starts = 0;
};

class LeaderboardTest : public QObject {
    Q_OBJECT

private slots:
    void theFirstGameIsFreeAndTheNextCostsATicket()
    {
        Contestant player;
        player.tickets.changeResource(1);
        player.games.openTournamentLeaderBoard(player.idOf("pirate_cove"));
        QVERIFY(player.offers(BaseLeaderboard::Play));
        BaseLeaderboard& screen = *player.screen();
        QCOMPARE(screen.list()->record(0).toMap()["score"].toString(), "???");

        for (const auto& [starts, tickets] : { std::pair(1, 1), { 2, 0 }, { 2, 0 } }) {
            screen.onClickPlay();
            player.pass(0.1);
            QCOMPARE(player.starts, starts);
            QCOMPARE(player.tickets.amount(), tickets);
            QVERIFY(!screen.entrance().free && screen.entrance().nextFree.isValid());
        }
    }

    void itPlansOneReminderOfTheNextFreeGame()
    {
        Contestant player;
        player.games.addPrice(GameType::DeckGrid, [](const TournamentData&) { return EntrancePrice { 1, 7200 }; });
        player.reminders.planned.clear(); // the login reminds of coming back
        const auto look = [&](const QString& tournament) {
            player.games.openTournamentLeaderBoard(player.idOf(tournament));
            if (!player.offers(BaseLeaderboard::Play)) qFatal("Nothing to play");
            player.screen()->close();
            player.pass(1);
        };
        const auto playedHalfAnHourAgo = [&](const QString& tournament) {
            auto& controller = *player.game.the<TournamentsManager>().getTournamentControllerById(player.idOf(tournament));
            controller.setLastFreePlayed(player.game.the<ServerClock>().serverTimeStamp());
            player.skipHours(0.5);
        };
        const auto minutesLeft = [&] {
            QList<int> minutes;
            for (const QDateTime& moment : player.reminders.planned)
                minutes << qRound(player.game.clock().device().secsTo(moment) / 60.0);
            return minutes;
        };
        look("card_theatre");
        QCOMPARE(minutesLeft(), QList { 120 });
        playedHalfAnHourAgo("card_theatre");
        for (int looks = 0; looks < 2; ++looks)
            look("card_theatre");
        QCOMPARE(minutesLeft(), QList { 90 });

        player.reminders.planned.clear();
        playedHalfAnHourAgo("pirate_cove");
        look("desert_nights"); // is free now, and would be again after the other ladder
        QCOMPARE(minutesLeft(), QList { 90 });

        player.skipHours(8);
        player.reminders.planned.clear();
        look("card_theatre"); // is over before the two hours are
        QCOMPARE(minutesLeft(), QList<int>());
    }

    void itFollowsThePhasesAndOffersThePrizeOnce()
    {
        Contestant player;
        const int id = player.idOf("candy_carnival");
        player.games.openTournamentLeaderBoard(id);
        QVERIFY(player.offers(BaseLeaderboard::NotYetStarted));
        player.skipHours(0.5);
        QVERIFY(player.offers(BaseLeaderboard::Play));

        TournamentField(*player.server, *TournamentSchedule(*player.server).find(id))
            .addScore(player.game.the<UserData>().userID(), 100'000);
        player.skipHours(10);
        QVERIFY(player.offers(BaseLeaderboard::Prize));
        QCOMPARE(player.screen()->list()->own(), 0);
        player.screen()->onButtonGetRewards();
        player.pass(1);
        player.games.openTournamentLeaderBoard(id);
        QVERIFY(player.offers(BaseLeaderboard::Over));

        player.skipHours(3);
        QVERIFY(player.passUntil([&] { return !player.screen(); }));
    }

    void aPrizeIsOfferedForAsLongAsItWaits()
    {
        Contestant player;
        const int id = player.idOf("pirate_cove");
        TournamentField(*player.server, *TournamentSchedule(*player.server).find(id))
            .addScore(player.game.the<UserData>().userID(), 100'000);
        player.skipHours(4.5);
        player.server->situations.refused = { "GetUserPendingRewards" };
        player.games.openTournamentLeaderBoard(id);
        QVERIFY(player.offers(BaseLeaderboard::Over));

        player.server->situations.refused.clear();
        auto& rewards = player.game.the<UserRewardManager>();
        rewards.getUserPendingRewards();
        QVERIFY(player.offers(BaseLeaderboard::Prize));
        rewards.collectUserReward(rewards.getTournamentReward(id)->id);
        QVERIFY(player.offers(BaseLeaderboard::Over));
    }

    void whoDidntPlaySeesTheWinners()
    {
        Contestant player;
        const int id = player.idOf("pirate_cove");
        player.skipHours(4.5);
        player.games.openTournamentLeaderBoard(id);
        QVERIFY(player.offers(BaseLeaderboard::Over));
        const QVariantList podium = player.screen()->property("podium").toList();
        QCOMPARE(podium.size(), 3);
        QVERIFY(podium[0].toMap()["userId"].toInt() > 0);
    }

    void whoSharesARankDoesntClearThePodium()
    {
        Contestant player;
        const int id = player.idOf("pirate_cove");
        player.skipHours(4.5);
        player.server->situations.damage = [](const QString& command, ServerObjectMap message) {
            if (command != "TOUR_GetLeaderboard") return message;
            auto standings = message.get<ServerObjectMap>("leaderboard_data");
            ServerObjectArray ranks;
            for (ServerObjectMap& row : standings.get<ServerObjectArray>("ranks").maps())
                ranks.add(row.get<qint32>("rank") == 2 ? row.put("rank", 1) : row);
            return message.put("leaderboard_data", standings.put("ranks", ranks));
        };
        player.games.openTournamentLeaderBoard(id);
        QVERIFY(player.offers(BaseLeaderboard::Over));
        const QVariantList podium = player.screen()->property("podium").toList();
        QCOMPARE(podium.size(), 2); // this list names one player for each rank
        QCOMPARE(podium[1].toMap()["rank"].toInt(), 3);
    }

    void aRankingThatCantBeReadSaysSo()
    {
        Contestant player;
        player.server->situations.damage = [](const QString& command, ServerObjectMap message) {
            return command == "TOUR_GetLeaderboard" ? message.put("leaderboard_data", ServerObjectMap()) : message;
        };
        player.games.openTournamentLeaderBoard(player.idOf("pirate_cove"));
        const DialogMessage* box = nullptr;
        QVERIFY(player.passUntil([&] { return (box = player.game.the<DialogManager>().opened<DialogMessage>()); }));
        QCOMPARE(box->message, "no_answer");
    }

    void aLockedTournamentOpensItsResults()
    {
        Contestant player;
        auto banner = std::make_unique<TournamentBanner>();
        banner->tournamentId = player.idOf("star_voyage");
        const auto& shown = player.game.add(std::move(banner));
        const auto requiredLevel = [&] { return shown.property("card").toMap()["requiredLevel"].toInt(); };
        player.pass(2);
        QCOMPARE(requiredLevel(), 10);
        player.skipHours(4.1);
        player.pass(2);
        QCOMPARE(requiredLevel(), 0);
    }

    void aLeagueEntryIsPaidAndSentOnce()
    {
        Contestant player;
        auto& league = player.game.the<PremierLeague>();
        NumericUserResource& gems = *player.game.the<UserResourceManager>().gem;
        gems.changeResource(30);
        player.tickets.changeResource(2);
        const auto booster = league.getScoreBoosterById(11);

        league.enter(booster, 1);
        league.newGameStartCancel();
        QVERIFY(league.price().take());
        QCOMPARE(league.startNewGame(), -1);
        league.enter(booster, 1);
        QVERIFY(league.price().take());
        QCOMPARE(league.startNewGame(), 11);
        QVERIFY(league.price().take());
        QCOMPARE(league.startNewGame(), -1);
        QCOMPARE(gems.amount(), 20);
        QCOMPARE(player.tickets.amount(), 1);
    }
};

QTEST_MAIN(LeaderboardTest)
#include "leaderboard_test.moc"
