#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "data/user_game_data.h"
#include "kit/audio_manager.h"
#include "kit/dialog_manager.h"
#include "kit/dialog_message.h"
#include "ladder/install_ladder.h"
#include "ladder/physical_requests.h"
#include "ladder/user_physical_game.h"
#include "link/home_data.h"
#include "link/user_request_handler.h"
#include "match/install_match.h"
#include "match/match.h"
#include "server/core/player_record.h"
#include "server/features/ladder/ladder_game.h"
#include "server/hubs/tournaments/fake_tournament.h"
#include "server/hubs/tournaments/tournament_field.h"
#include "server/hubs/tournaments/tournament_schedule.h"
#include "solo/score_threshold_controller.h"
#include "solo/score_threshold_dialogs.h"
#include "support/online_stage.h"
#include "tournaments/install_tournaments.h"
#include "tournaments/tournaments_manager.h"

#include <QRandomGenerator>
#include <QTest>

/** A player who has signed in and plays ladder games in a hurry, and the server's view of them. */
struct Climber : OnlineStage {
    explicit Climber(quint32 seed)
    {
        game.the<Loading>().addScene("Menu", "Menu/MenuScene");
        installMatch(game);
        installTournaments(game);
        installLadder(game);
        game.the<AudioManager>().setAudioToMute(true);
        signIn();
        server->random().seed(seed);
    }

    bool until(const std::function<bool()>& holds)
    {
        for (int frames = 0; frames < 5000 && !holds(); ++frames) {
            game.clock().timeScale = 30; // dialogs set it back
            passUntil([once = false]() mutable { return std::exchange(once, true); });
        }
        return holds();
    }

    PlayerRecord record() { return { *server, game.the<UserData>().userID() }; }
    LadderGame kept() { return record().load<LadderGames>().games.at(0); }

    /** Lets the server hold this game, and takes it up. */
    bool resume(const LadderGame& open)
    {
        record().save(LadderGames { open.id, { open } });
        game.the<PhysicalGameManager>().enter(open.tournamentId);
        return until([this] { return match.state() == Match::Preparing; })
            && until([this] { return match.state() == Match::MyTurn; });
    }
    LadderGame laidOut(const ServerTournament& tournament)
    {
        LadderGame fresh;
        fresh.id = 1;
        fresh.tournamentId = tournament.id;
        fresh.gameDataId = tournament.series->gameDataId;
        fresh.begin(record().id(), *server);
        return fresh;
    }
    const ModifiedSheet& sheet() const { return static_cast<const ModifiedSheet&>(match.me()->sheet()); }

    Match& match = game.the<Match>();
    PlayerController& turn = *match.turn();
};

class LadderTest : public QObject {
    Q_OBJECT

private slots:
    /** Every third turn or so is five of a kind, which comes by leaving the game and taking it up again. */
    void randomGamesAgreeWithTheServer()
    {
        QSet<int> boards;
        int extrasOnCombos = 0, scattered = 0;
        for (quint32 seed = 0; seed < 18; ++seed) {
            Climber player(seed);
            QRandomGenerator whim(seed);
            auto ladders = TournamentSchedule(*player.server).listed(GameKind::Ladder);
            const auto& told = player.game.the<TournamentsManager>();
            std::erase_if(ladders, [&](const auto& ladder) { return !told.getTournamentControllerById(ladder.id); });
            const LadderGame fresh = player.laidOut(ladders.at(seed % ladders.size()));
            boards << fresh.gameDataId;
            QVERIFY(player.resume(fresh));

            while (player.sheet().openCells() > 0) {
                QVERIFY(player.until([&] { return player.turn.canRoll() && !player.turn.isRollPaused(); }));
                LadderGame kept = player.kept();
                QCOMPARE(player.sheet().stored(), kept.side.scores);
                QCOMPARE(ruleModifiersToString(player.sheet().modifiers()), ruleModifiersToString(kept.side.modifiers));
                const bool isLucky = whim.bounded(3) == 0;
                if (isLucky) {
                    kept.round.rollCount = 1;
                    kept.round.dice.assign(5, whim.bounded(1, 7));
                    const int total = player.sheet().total();
                    QVERIFY(player.resume(kept));
                    QCOMPARE(player.sheet().total(), total);
                } else {
                    player.turn.onClickRoll();
                }
                QVERIFY(player.until([&] { return player.turn.canHold(); }));

                int cell = isLucky ? 11 : -1; // the five of a kind's own, so that further ones earn their bonus
                while (!player.sheet().canPlay(cell))
                    cell = whim.bounded(13);
                player.match.board()->rules().at(cell)->onClickRule();
                player.turn.onClickPlay();
                QVERIFY(!player.sheet().canPlay(cell));
            }
            const auto& dialogs = player.game.the<DialogManager>();
            QVERIFY(player.until([&] { return dialogs.opened<PhysicalTournamentResult>(); }));
            QCOMPARE(dialogs.opened<PhysicalTournamentResult>()->end.finalScore, player.sheet().total());
            extrasOnCombos += int(std::ranges::count(player.sheet().modifiers(), true, &RuleModifier::extraQuorvo));
            scattered += int(player.sheet().modifiers().size() - fresh.side.modifiers.size());
        }
        QVERIFY(boards.size() >= 6 && extrasOnCombos > 0 && scattered > 0);
    }

    void nobodyHasTwoScoresInTheFirstTournament()
    {
        Climber player(1);
        const auto ranks = FakeTournament(player.record()).leaderboard().get<ServerObjectArray>("ranks");
        QSet<int> ranked;
        for (int place = 0; place < ranks.size(); ++place)
            ranked << ranks.get<ServerObjectMap>(place).get<int>("user_id");
        QCOMPARE(ranked.size(), 1 + FakeTournament::rivals);
        for (int games = 0; games < 5; ++games) {
            LadderGame first;
            first.tournamentId = LadderGame::fakeTournament;
            first.gameDataId = FakeTournament::gameDataId;
            first.begin(player.record().id(), *player.server);
            for (const LadderSide& rival : first.rivals)
                QVERIFY(!ranked.contains(rival.player));
        }
    }

    void noRivalIsListedWithLessThanInTheGame()
    {
        Climber player(1);
        player.skipHours(2);
        const ServerTournament tournament = *TournamentSchedule(*player.server).find(3);
        QVERIFY(tournament.isRunning(player.server->now()));
        std::map<int, int> listed;
        for (const auto& [rival, score] : TournamentField(*player.server, tournament).standings())
            listed[rival] = score;
        for (int games = 0; games < 5; ++games) {
            const LadderGame fresh = player.laidOut(tournament);
            for (const LadderSide& rival : fresh.rivals)
                QVERIFY(listed.at(rival.player) >= rival.sheet(LadderTerms::of(fresh.gameDataId).board).total());
        }
    }

    /** The server may name none. */
    void aLadderCanBeClimbedWithoutARival()
    {
        Climber player(1);
        LadderGame open = player.laidOut(*TournamentSchedule(*player.server).find(3));
        open.rivals.clear();
        QVERIFY(player.resume(open));
        QVERIFY(!player.match.opponent()->isSearching());
        QCOMPARE(player.match.opponent()->shownScore(), 260); // the board's target
        QCOMPARE(player.match.board()->rules().at(0)->property("opponentScore").toInt(), -1);
        QVERIFY(player.match.namesRules());

        player.server->situations.damage = [](const QString& name, ServerObjectMap message) {
            if (name != "PlayRound" && name != "PHT_PlayMatch") return message;
            auto rival = ServerObjectMap().put("user_id", 51).put("name", "Mira").put("rule_modifiers", "");
            return message.put("next_goal", rival.put("scores", "1,2,3,4,5,6,7,8,9,10,11,12,13"));
        };
        QVERIFY(player.until([&] { return player.turn.canRoll() && !player.turn.isRollPaused(); }));
        player.turn.onClickRoll();
        QVERIFY(player.until([&] { return player.turn.canHold(); }));
        player.match.board()->rules().at(12)->onClickRule();
        player.turn.onClickPlay();
        QVERIFY(player.until([&] { return player.match.opponent()->card().name == "Mira"; }));
        QVERIFY(!player.match.namesRules() && !player.match.traits().standIn);

        player.game.the<PhysicalGameManager>().enter(std::nullopt); // a free game has none, whatever the server names
        QVERIFY(player.until([&] { return player.match.namesRules() && player.match.state() == Match::MyTurn; }));
        QCOMPARE(player.match.board()->rules().at(0)->property("opponentScore").toInt(), -1);
    }

    /** The next day's tournament has another id. */
    void aTargetIsExplainedOnce()
    {
        Climber player(1);
        auto& dialogs = player.game.the<DialogManager>();
        for (const int tournament : { 3, 103 }) {
            QVERIFY(player.resume(player.laidOut(*TournamentSchedule(*player.server).find(tournament))));
            QCOMPARE(dialogs.opened<ScoreThresholdInfoDialog>() != nullptr, tournament == 3);
            dialogs.closeAll();
            player.skipHours(24);
            player.signIn();
        }
    }

    /** Home data may tell of no games: its card would stay. */
    void aGameThatHasEndedIsForgottenBeforeAListSaysSo()
    {
        Climber player(1);
        const auto isListed = [&] { return player.game.the<UserGameData>().unfinishedGame(3).has_value(); };
        QVERIFY(player.resume(player.laidOut(*TournamentSchedule(*player.server).find(3))));
        player.game.the<UserRequestHandler>().getUserActiveGames();
        QVERIFY(player.until(isListed));
        emit player.game.the<ScoreThresholdController>().surrendered();
        QVERIFY(player.until([&] { return player.game.the<DialogManager>().opened<PhysicalTournamentResult>(); }));
        QVERIFY(!isListed());
    }

    void holdingsThatWereOnTheirWayDontBringTheEntranceBack()
    {
        Climber player(1);
        const auto& games = player.game.the<TournamentGames>();
        QCOMPARE(
            TournamentField(*player.server, *TournamentSchedule(*player.server).find(3)).enter(player.record().id()), "");
        player.game.the<TournamentsManager>().getTournamentsData();
        QVERIFY(player.until([&] { return games.entranceOf(3).due() > 0; }));

        player.game.the<HomeData>().request();
        QVERIFY(player.game.the<TournamentGames>().playGame(
            *player.game.the<TournamentsManager>().getTournamentControllerById(3)));
        QVERIFY(player.until([&] { return player.match.state() == Match::MyTurn; }));
        QCOMPARE(player.game.the<UserResourceManager>().ticket->amount(), player.record().amount("ticket"));
    }

    void aTournamentThatEndsAsItIsEnteredSaysSo()
    {
        Climber player(1);
        player.server->moveOn(std::chrono::hours(5)); // the game hasn't heard of it
        QVERIFY(player.game.the<TournamentGames>().playGame(
            *player.game.the<TournamentsManager>().getTournamentControllerById(2)));
        auto& loading = player.game.the<Loading>();
        QVERIFY(player.until([&] { return loading.sceneName() == "Menu"; }));
        loading.fadeOut(); // as the menu does
        const auto& dialogs = player.game.the<DialogManager>();
        QVERIFY(player.until([&] { return dialogs.opened<DialogMessage>(); }));
        QCOMPARE(dialogs.opened<DialogMessage>()->message, "no_tournament");
    }

    void aTurnCanBePlayedByTheOlderCommands()
    {
        Climber player(1);
        LadderGame open = player.laidOut(*TournamentSchedule(*player.server).find(2));
        open.round = { .dice = { 1, 1, 2, 3, 4 }, .rollCount = 3 };
        player.record().save(LadderGames { open.id, { open } });
        player.record().change("gem", 100);
        const auto accepted = [&](const Outcome<Answer<>>& answer) {
            return player.until([&] { return !answer.open(); }) && answer.value() && *answer.value();
        };

        QVERIFY(accepted(phtExtraRoll(player.game, open.id)));
        QVERIFY(accepted(phtRestartRound(player.game, open.id)));
        QCOMPARE(player.kept().round.resetRoundCount, 1);
        QVERIFY(accepted(phtSyncRoundData(player.game, {})));

        player.record().save(LadderGames { open.id, { open } });
        QVERIFY(accepted(phtRoundPlayed(player.game, 0, 2, "11234", -1)));
        QCOMPARE(player.kept().side.scores[0], 2);
    }
};

QTEST_MAIN(LadderTest)
#include "ladder_test.moc"
