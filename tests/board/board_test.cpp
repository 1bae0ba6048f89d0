/*
 * Tests the board event from its rules up to whole matches. The first tests need no running
 * server: they lay out grids, roll dice on a bare BoardMatch, or feed messages written by hand to
 * the client's classes. The later ones use an OnlineStage, where client and server run together,
 * and pass time until a reply or a push has arrived before they compare both sides. Rivals are
 * kept at rest and dice are loaded there, so that positions and prizes can be foretold.
 */
#include "board/board_design.h"
#include "board/snake_and_ladder_manager.h"
#include "board/snake_and_ladder_request_handler.h"
#include "board/snake_ladder_menu_icon.h"
#include "data/network_time.h"
#include "data/user_data.h"
#include "link/home_data.h"
#include "link/realtime_server_manager.h"
#include "server/core/events.h"
#include "server/core/waiting_rewards.h"
#include "server/features/board/board_host.h"
#include "server/features/board/board_terms.h"
#include "server/hubs/tournaments/tournament_schedule.h"
#include "support/message.h"
#include "support/online_stage.h"
#include "tournaments/tournaments_manager.h"

#include <QTest>

// Qt Test runs each private slot as a test, except that twoDice_data only supplies the rows for
// twoDice.
class BoardTest : public QObject {
    Q_OBJECT

private slots:
    void rowsRunBackAndForth()
    {
        const std::pair<int, QString> grids[]
            = { { 1, "1" }, { 3, "1 2 3 6 5 4 7 8 9" }, { 4, "1 2 3 4 8 7 6 5 9 10 11 12 16 15 14 13" } };
        for (const auto& [size, numbers] : grids) {
            QStringList laid(size * size);
            for (int index = 0; index < size * size; ++index) {
                // With size 3, index 3 opens the second row, which runs backwards: it belongs at x
                // 2, y 1, so "4" is laid at 1 * 3 + 2 = 5, the sixth place in the expected text.
                const QPoint place = SnakeAndLadderDesignerData::placeOf(index, size);
                laid[place.y() * size + place.x()] = QString::number(index + 1);
            }
            QCOMPARE(laid.join(' '), numbers);
        }
    }

    void twoDice_data()
    {
        QTest::addColumn<int>("board");
        QTest::addColumn<int>("position");
        QTest::addColumn<int>("first");
        QTest::addColumn<int>("second");
        QTest::addColumn<QString>("told"); // for each die board:position=score; then where the player stands

        QTest::newRow("plain") << 0 << 0 << 1 << 3 << "0:1=0, 0:4=0, 0:4";
        // 0 + 3 meets a ladder up to 17 for 10 points; 17 + 2 = 19 meets a snake down to 5, which
        // costs 5.
        QTest::newRow("ladder and snake") << 0 << 0 << 3 << 2 << "0:17=10, 0:5=5, 0:5";
        // 18 + 1 = 19 is the same snake, but with a score of 0 there is nothing to lose.
        QTest::newRow("no score below 0") << 0 << 18 << 1 << 1 << "0:5=0, 0:6=0 earned, 0:6";
        QTest::newRow("a star, and one that is taken") << 0 << 0 << 2 << 5 << "0:2=10 earned, 0:7=10, 0:7";
        // The last cell is 48, so 46 + 5 = 51 is no move at all: the piece stays on 46.
        QTest::newRow("the second overshoots") << 0 << 44 << 2 << 5 << "0:46=0, 0:46=0, 0:46";
        QTest::newRow("the first overshoots") << 0 << 46 << 5 << 2 << "0:46=0, 0:48=100 next, 1:0";
        // 46 + 2 finishes the board, and the 3 isn't walked on the next one: the piece waits there
        // on 0 with its score of 100.
        QTest::newRow("the first finishes") << 0 << 46 << 2 << 3 << "0:48=100 next, 1:0=100, 1:0";
        // After the last board there is none to move on to, so the seat stays on 48 though the die
        // is still marked as next.
        QTest::newRow("the last board") << 2 << 47 << 1 << 1 << "2:48=400 next, 2:48=400, 2:48";
    }

    void twoDice()
    {
        QFETCH(int, board);
        QFETCH(int, position);
        QFETCH(int, first);
        QFETCH(int, second);
        BoardMatch match;
        // Cell 7 of board 0 is taken before the throw; only the row that walks 2 + 5 gets there.
        match.taken = { { BoardTerms::cellId(0, 7), 99, 7, 0 } };
        BoardSeat seat { .player = 7, .board = board, .position = position };
        // The server's results are read by the client's own reply class, so the test also fails if
        // the two disagree about the format.
        const auto rolls
            = read<SnakeAndLadderRequestHandler::RollReply>(match.roll(seat, first, second, 1).results)->rolls();
        QString told;
        for (const Snakes::RollResponse& die : rolls.value()) {
            told += QString("%1:%2=%3").arg(die.currentBoardId).arg(die.currentPosition).arg(die.currentScore);
            told += die.earnedCell ? " earned, " : die.isNextBoard ? " next, " : ", ";
        }
        // The roll has moved the seat itself, so this is where the player stands after both dice.
        QTEST(told + QString("%1:%2").arg(seat.board).arg(seat.position), "told");
    }

    void whatLiesBesideItsBoardIsLeftOut()
    {
        Stage stage;
        auto& boards = stage.game.the<SnakeAndLadderManager>();
        // A board of size 3 has cells 0 to 8. Cell 9, the snake that ends on -1 and the ladder
        // that ends on 40 all reach beyond it, which leaves one cell of four. Board 10 is listed
        // after 11, but has the lower index and must come first.
        boards.init(
            message(R"({"games": [{"id": 1, "size": 3, "tournament_id": 5}, {"id": 2, "size": 9999, "tournament_id": 6}],
            "boards": [{"id": 11, "game_id": 1, "index": 1}, {"id": 10, "game_id": 1, "index": 0}, {"id": 20, "game_id": 2}],
            "cells": [{"board_id": 10, "type": 4, "index": 8}, {"board_id": 10, "type": 4, "index": 9},
                {"board_id": 10, "type": 1, "index": 5, "snake_head": 5, "snake_bottom": -1},
                {"board_id": 10, "type": 2, "index": 2, "ladder_bottom": 2, "ladder_head": 40}]})"));
        boards.tournamentId = 5;
        QCOMPARE(boards.getBoards().at(0).id, 10);
        QCOMPARE(boards.getBoardCells(10).size(), 1u);
        // This tournament's game has the size 9999 and is refused, together with its board.
        boards.tournamentId = 6;
        QVERIFY(!boards.getGame() && boards.getBoards().empty());
    }

    void theIconLeavesTheNewUsersTournamentAlone()
    {
        Stage stage;
        stage.game.the<NetworkTime>().updateTime(1'700'000'000'000); // it is always just over
        stage.game.the<TournamentsManager>().setFakeTournament(1);
        auto& icon = stage.game.add(std::make_unique<SnakeLadderMenuIcon>(stage.game));
        emit stage.game.the<HomeData>().received();
        QVERIFY(!icon.isFinished());
    }

    void theRankingPutsTheEarlierOfEqualScoresFirst()
    {
        // User 1 has the highest score but isn't marked as able to earn a reward, and so comes
        // last. Of the two with 40 points, user 3 reached them at 5 and user 2 at 8. User 4 has no
        // profile, and keeps its id with an empty name.
        const auto reply = read<SnakeAndLadderRequestHandler::LeaderboardReply>(message(R"({"leaderboard": {"users": [
            {"user_id": 1, "score": 90}, {"user_id": 2, "score": 40, "last_score_update": 8, "can_earn_reward": true},
            {"user_id": 3, "score": 40, "last_score_update": 5, "can_earn_reward": true},
            {"user_id": 4, "score": 41, "last_score_update": 9, "can_earn_reward": true}],
            "user_profiles": [{"user_id": 3, "name": "c"}, {"user_id": 2, "name": "b"}, {"user_id": 1, "name": "a"}]}})"));
        QStringList ranked;
        for (const auto& [user, profile] : reply->rows())
            ranked << QString::number(profile.id) + profile.name;
        QCOMPARE(ranked.join(' '), "4 3c 2b 1a");
    }

    void onlyRivalsOfTheOwnMatchAreHeard()
    {
        OnlineStage stage;
        stage.signIn();
        const int me = stage.game.the<UserData>().userID();
        stage.server->makeVeteran(me);
        stage.server->the<BoardHost>().rivalsRest = true;
        auto& boards = stage.game.the<SnakeAndLadderManager>();
        auto& handler = stage.game.the<SnakeAndLadderRequestHandler>();
        boards.tournamentId = 20;
        const auto match = handler.startMatch();
        QVERIFY(stage.passUntil([&] { return !match.open(); }));
        QCOMPARE(handler.allUsers().size(), 4u);

        // The first arg fills %1 and the second fills every %2, so one user is named as the holder
        // of the cell, as a player and in the profiles.
        const auto push = [&](int matchId, int user) {
            const auto text = QString(R"({"CMD": "RivalState", "rival_response": {"taken_cells": [{"id": 1, "user_id": %2}],
                "users": [{"user_id": %2, "match_id": %1, "position": 7}], "user_profiles": [{"user_id": %2}]}})");
            emit stage.game.the<RealtimeServerManager>().extensionResponse(
                "SnakeAndLadder", message(text.arg(matchId).arg(user)));
        };
        const int matchId = handler.self()->matchId;
        push(matchId + 1, 9000);
        QVERIFY(handler.slotOf(9000) < 0 && boards.takenCells.empty());
        // The same push twice must add one user and one taken cell, not two. The holder of a cell
        // may still take it.
        push(matchId, 9000);
        push(matchId, 9000);
        QCOMPARE(handler.allUsers().size(), 5u);
        QVERIFY(boards.canTakeCell(1, 9000) && boards.takenCells.size() == 1);
        // A push about the player is ignored: it says 7, but the own position stays 0.
        push(matchId, me);
        QCOMPARE(handler.self()->position, 0);
    }

    void twoPeopleShareAMatchAndItsPrizes()
    {
        OnlineStage stage;
        stage.signIn();
        Server& server = *stage.server;
        const int me = stage.game.the<UserData>().userID(), sara = server.store().createAccount("sara")->id;
        auto& host = server.the<BoardHost>();
        auto& boards = stage.game.the<SnakeAndLadderManager>();
        auto& handler = stage.game.the<SnakeAndLadderRequestHandler>();
        for (const int player : { me, sara })
            stage.server->makeVeteran(player);
        host.rivalsRest = true;
        boards.tournamentId = 20;
        const auto match = handler.startMatch();
        QVERIFY(stage.passUntil([&] { return !match.open(); }));

        host.playMatch(sara, 20);
        QVERIFY(stage.passUntil([&] { return handler.slotOf(sara) == 4; }));
        // Two equal throws, one for each player: 0 + 2 = 2 is the star, 2 + 4 = 6 the gems.
        host.loadedDice = { 2, 4, 2, 4 }; // a star and gems, which only the first gets
        const int hers = server.record(sara).amount("gem"), mine = server.record(me).amount("gem");
        host.roll(sara, 20);
        // The client must have heard of her move before the player rolls onto the same cells.
        QVERIFY(stage.passUntil([&] { return handler.allUsers()[4].user.position == 6; }));
        const auto roll = handler.roll({});
        QVERIFY(stage.passUntil([&] { return !roll.open(); }));
        QCOMPARE(roll.value()->record.secondRoll->currentPosition, 6);
        QCOMPARE(roll.value()->record.secondRoll->currentScore, 0);
        QCOMPARE(boards.takenCells.size(), 2u);
        // Both cells remain hers, though the player has stood on them too.
        QCOMPARE(std::ranges::count(boards.takenCells, sara, &Snakes::UserCell::userId), 2);
        QCOMPARE(server.record(sara).amount("gem"), hers + 5);
        QCOMPARE(server.record(me).amount("gem"), mine);
    }

    void aMatchThatEndsWhileTheServerIsOffIsSettled()
    {
        OnlineStage stage;
        const int me = stage.server->store().createAccount("phone")->id;
        stage.server->makeVeteran(me);
        const auto tournament = TournamentSchedule(*stage.server).visible(GameKind::Board).value();
        auto& host = stage.server->the<BoardHost>();
        host.rivalsRest = true;
        host.playMatch(me, tournament.id);
        host.loadedDice = { 3, 2 };
        host.roll(me, tournament.id);
        // The finish is in milliseconds, so 3600'000 make an hour; the 0.1 adds six minutes, to be
        // past the end.
        const double hours = double(tournament.finish - stage.server->now()) / 3600'000 + 0.1;
        const auto count = WaitingRewards(stage.server->record(me)).all().size();
        // From here the host reference is dead. The tournament was copied and the rewards were
        // counted before, and the time passes with no server running, so only the new one can
        // settle the match.
        stage.server.reset();
        stage.skipHours(hours);
        stage.startServer();
        stage.pass(1);
        QCOMPARE(WaitingRewards(stage.server->record(me)).all().size(), count + 1);
    }

    void winsEarnTokensFromTheEventsLevelOn()
    {
        OnlineStage stage;
        stage.signIn();
        const int me = stage.game.the<UserData>().userID();
        const auto earned = [&](const QString& result) {
            const auto rewards = stage.server->tell(GameFinished { me, GameKind::Ladder, result }).rewards;
            return std::ranges::count(rewards, "snakeAndLadderToken", &ServerReward::resource);
        };
        // The same win earns nothing before makeVeteran and one token after it; a loss earns none
        // even then.
        QCOMPARE(earned("win"), 0);
        stage.server->makeVeteran(me);
        QCOMPARE(earned("lose"), 0);
        QCOMPARE(earned("win"), 1);
    }
};

// Makes the main function. The moc file has to be included after it, since a class with Q_OBJECT
// is declared in this source file and not in a header.
QTEST_MAIN(BoardTest)
#include "board_test.moc"
