/*
 * Tests online games over a real connection: a LocalServer listens on its own ports, and each
 * Person sends commands through a RealtimeClient and waits for the reply. Table owns the server
 * and the one game object that its Persons share, so it has to be built before them and outlive
 * them. A Person's game field names the game that its next request is about; it is set by open, by
 * a challenge or by the test itself. Most checks then compare the reply, the gems and the number
 * of running games.
 */
#include "data/database.h"
#include "data/server_clock.h"
#include "data/user_data.h"
#include "link/realtime_client.h"
#include "online/normal_games.h"
#include "server/core/configuration.h"
#include "server/core/player_record.h"
#include "server/core/strategy.h"
#include "server/features/online/games.h"
#include "server/local_server.h"
#include "support/message.h"
#include "support/own_port.h"
#include "support/stage.h"

#include <QRandomGenerator>
#include <QTest>

/** A server whose scripted players don't let anybody wait. */
struct Table : Stage {
    Table()
    {
        startServer();
        game.the<Database>().init<NormalGamesManager>(configuration());
        game.the<ServerClock>().setServerClock(QDateTime::currentMSecsSinceEpoch());
    }

    /** With the memory of the one before, if there was one. */
    void startServer()
    {
        // Assigning alone would destroy the old server only after the new one had been built on
        // the same folder.
        server.reset();
        server = std::make_unique<LocalServer>(settings);
        // Seeded before start, so that a run can be repeated with the same testSeed.
        server->random().seed(testSeed());
        server->situations.instantOpponents = true;
        QCOMPARE(server->start(), QString());
    }

    // Members are initialized in this order: settings reads both ports, so they must stay above
    // it. The server comes last and is therefore destroyed first.
    const OwnPort socketPort, httpPort;
    const LocalServer::Settings settings { folder.path(), {}, socketPort, httpPort, {} };
    std::unique_ptr<LocalServer> server;
};

/** Somebody with an account who talks to the server, request by request. */
struct Person {
    Person(Table& table, const QString& device)
        : table(table)
        , account(*table.server->store().createAccount(device))
        , client(table.game.clock(), { "127.0.0.1", table.settings.socketPort, {} })
    {
        // The lambda keeps this Person's address, so a Person must not be copied or moved. Only
        // the latest reply to each command is kept, while pushes gathers the "d" of every
        // PushMessage.
        QObject::connect(
            &client, &RealtimeClient::extensionResponse, [this](const QString& cmd, const ServerObjectMap& params) {
                replies[cmd] = params;
                if (cmd == "PushMessage") pushes << params.get<QString>("d");
            });
        client.login(account.userName, account.password, "GameZone");
        // The gem checks in the tests count from these 50.
        record().change("gem", 50);
    }

    // Each check moves the shared clock on by 0.1 s and processes this Person's client before
    // holds is asked, so holds sees what has just come in. Other Persons' clients are not
    // processed here. The result has to be checked by the caller.
    bool waitUntil(const std::function<bool()>& holds)
    {
        return table.passUntil([&] {
            table.game.clock().sleep(0.1); // a lost connection takes a while to come back
            client.process();
            return holds();
        });
    }

    ServerObjectMap ask(const QString& command, const ServerObjectMap& request)
    {
        // Without this an earlier reply to the same command would end the wait at once.
        replies.remove(command);
        client.send("GameActions", ServerObjectMap(request).put("CMD", command));
        if (!waitUntil([&] { return replies.contains(command); })) qFatal("No reply to %s", qPrintable(command));
        return replies[command].record();
    }
    ServerObjectMap ask(const QString& command) { return ask(command, ServerObjectMap().put("id", game)); }
    // Success reads as "none" where the reply says so, as for NORMAL_RejectChallenge; a successful
    // NORMAL_FinishGame has no error field at all.
    QString errorOf(const QString& command) { return ask(command).get<QString>("error"); }

    /** The game that the last reply brought, as the player's device understands it. */
    UserNormalGame open(const ServerObjectMap& reply)
    {
        // The game object is shared, so it must be told whose device it is before each reading;
        // otherwise "my" scores and turn could be those of the Person who read last.
        UserRecord me;
        me.id = account.id;
        table.game.the<UserData>().init(me, {});
        const auto record = reply.get<ServerObjectMap>("gameDetail").get<ServerObjectMap>("game").record();
        const auto opened = UserNormalGame::newFrom(table.game, record);
        // A refusal ends the whole run here, so open suits only requests that must succeed. Use
        // errorOf for the others.
        if (!opened) qFatal("No game: %s", qPrintable(record.error() + reply.get<QString>("error")));
        game = opened->id;
        return *opened;
    }
    UserNormalGame findMatch() { return open(ask("NORMAL_FindMatch", {})); }
    UserNormalGame resume() { return open(ask("NORMAL_ResumeGame")); }

    // heldDice has one bit for each die: 0b00101 holds two of them and 31 all five.
    ServerObjectMap roll(const QString& command = "RollDice", int heldDice = 0)
    {
        return ask(command, ServerObjectMap().put("user_game_id", game).put("held_dice_mask", heldDice));
    }
    // The score is the client's claim, which the server compares with its own: one point too many
    // gives "wrong_score".
    ServerObjectMap play(int ruleIndex, int score)
    {
        return ask(
            "PlayRound", ServerObjectMap().put("user_game_id", game).put("rule_index", ruleIndex).put("score", score));
    }

    // Dereferences the round without a check, so a roll that may be refused has to go through roll
    // instead.
    Round rollWith(int heldDice) { return *read<Round>(roll("RollDice", heldDice).get<ServerObjectMap>("round")); }

    ServerObjectMap takeTurn()
    {
        const ScoreSheet sheet(board(), resume().myScores);
        Strategy strategy(sheet, 1, table.server->random());
        Round round = rollWith(0);
        // held is set within the condition, and only while a roll is left. The loop ends when the
        // rolls are used up or the strategy names a mask that can't be held.
        for (int held; round.canRoll() && round.canHold(held = strategy.heldDice(round.dice));)
            round = rollWith(held);
        const int best = strategy.ruleIndex(round.dice);
        return play(best, sheet.score(best, round.dice).sent);
    }

    /** Takes one for as few points as possible. */
    ServerObjectMap wasteTurn()
    {
        const ScoreSheet sheet(board(), resume().myScores);
        const Round round = rollWith(0);
        // The map sorts by score, so begin is the cheapest play. Of rules with equal scores the
        // last one stays: if 4 and 9 both give 0, 9 is played. At least one rule must still be
        // open, or begin has nothing to point at.
        std::map<int, int> byScore;
        for (int i = 0; i < 13; ++i)
            if (sheet.canPlay(i)) byScore[sheet.score(i, round.dice).sent] = i;
        return play(byScore.begin()->second, byScore.begin()->first);
    }

    GameBoard board() const
    {
        return table.game.the<Database>().get<NormalGamesManager>().get(NormalGameType::Normal)->gameBoard;
    }
    // Built anew at each call from the table's current server, so it still works after startServer
    // has replaced that server.
    PlayerRecord record() const { return { *table.server, account.id }; }
    int gems() const { return record().amount("gem"); }
    int games() const { return Games(*table.server).running(account.id).size(); }

    Table& table;
    Store::Account account;
    RealtimeClient client;
    QHash<QString, ServerObjectMap> replies;
    QStringList pushes;
    int game = -1;
};

class GamesTest : public QObject {
    Q_OBJECT

private slots:
    void againstAScriptedPlayer()
    {
        Table table;
        Person player(table, "device");
        UserNormalGame game = player.findMatch();
        QVERIFY(game.opponentId > 50 && game.isMyTurn() && game.currentRound && !game.currentRound->hasDice());
        const auto detail = player.replies["NORMAL_FindMatch"].get<ServerObjectMap>("gameDetail");
        const auto opponent = read<UserProfileData>(detail.get<ServerObjectMap>("opponent"));
        QVERIFY(opponent && opponent->id == game.opponentId && !opponent->name.isEmpty());

        // Thirteen turns fill the sheet. Round indexes start at 0, so the reply to turn 1
        // announces round 1. Even the 13th reply isn't "finished", because the opponent still has
        // a turn to play.
        for (int turn = 1; turn <= 13; ++turn) {
            const ServerObjectMap reply = player.takeTurn();
            QCOMPARE(reply.get<QString>("error"), "none");
            QVERIFY(!reply.get<bool>("finished"));
            QCOMPARE(reply.get<ServerObjectMap>("next_round").get<qint32>("roundIndex"), turn);
            // One push comes for each of the opponent's turns; resuming earlier could show the
            // game before that turn was stored.
            QVERIFY(player.waitUntil([&] { return player.pushes.size() == turn; }));
            game = player.resume();
            QCOMPARE(reply.get<qint32>("score"), ScoreSheet(player.board(), game.myScores).total());
            // If no rule had been played, a negative index would become a huge size_t and at would
            // throw.
            const int stored = game.opponentScores.at(size_t(game.lastRulePlayed));
            QVERIFY(stored >= 0 && game.lastRoll.size() == 5);
        }
        QVERIFY(game.isFinished());

        const ServerObjectMap end = player.ask("NORMAL_FinishGame");
        const int mine = ScoreSheet(player.board(), game.myScores).total();
        const int theirs = ScoreSheet(player.board(), game.opponentScores).total();
        QCOMPARE(end.get<qint32>("score"), mine);
        QCOMPARE(end.get<qint32>("opp_score"), theirs);
        QCOMPARE(end.get<QString>("result"), mine > theirs ? "win" : mine < theirs ? "lose" : "draw");
        QCOMPARE(player.games(), 0);
    }

    void peopleMeetAndTheWinnerIsRewardedOnce()
    {
        Table table;
        // Otherwise a scripted player would take the seat meant for the other person.
        table.server->situations.instantOpponents = false;
        Person winner(table, "one"), loser(table, "two");
        QVERIFY(winner.waitUntil([&] { return table.server->player(winner.account.id); }));
        QVERIFY(loser.waitUntil([&] { return table.server->player(loser.account.id); }));
        QCOMPARE(winner.findMatch().opponentId, -1);
        QVERIFY(loser.findMatch().id != winner.game); // there it couldn't play yet
        // Only after this first turn can somebody else join the winner's game.
        winner.takeTurn();
        const UserNormalGame joined = loser.findMatch();
        QCOMPARE(joined.id, winner.game);
        QCOMPARE(joined.gameTurn, GameTurn::Started);

        ServerObjectMap reply = loser.wasteTurn();
        while (!reply.get<bool>("finished")) {
            // The winner began, so the loser has the last turn: the game ends in a reply to the
            // loser, never in one to the winner.
            QVERIFY(!winner.takeTurn().get<bool>("finished"));
            reply = loser.wasteTurn();
        }
        QCOMPARE(reply.get<QString>("result"), "lose");
        QCOMPARE(reply.get<ServerObjectArray>("rewards").maps().at(0), message("{'type': 'exp', 'amount': 10}"));
        QCOMPARE(loser.gems(), 50);
        QCOMPARE(loser.errorOf("NORMAL_ResumeGame"), "game_not_found");

        QVERIFY(winner.resume().isFinished());
        // The winner's gems wait for NORMAL_FinishGame; the end of play alone pays nothing.
        QCOMPARE(winner.gems(), 50);
        // The handler writes into the reply itself, so "heard" shows both that the event was
        // raised and that it came before the reply was sent.
        table.server->on<GameFinished>([](GameFinished& game) { game.reply.put("heard", game.result); });
        const ServerObjectMap end = winner.ask("NORMAL_FinishGame");
        QVERIFY(!end.has("error"));
        QCOMPARE(end.get<QString>("heard"), "win");
        QCOMPARE(end.get<QString>("result"), "win");
        QCOMPARE(end.get<ServerObjectArray>("rewards").maps().at(0), message("{'type': 'gem', 'amount': 3}"));
        // The first request closed the game for the winner, so a second one can't pay again: 50 +
        // 3 stays 53.
        QCOMPARE(winner.errorOf("NORMAL_FinishGame"), "game_not_found");
        QCOMPARE(winner.gems(), 53);
        QCOMPARE(winner.games(), 0);
    }

    void whatCantBeIsRefused()
    {
        Table table;
        Person player(table, "one"), rival(table, "two"), stranger(table, "three");
        // Begun directly on the server, with the player named first and so first to move. The
        // stranger gets the same id but has no seat in it.
        player.game = Games(*table.server).begin(NormalGameType::Normal, player.account.id, rival.account.id).id;
        rival.game = stranger.game = player.game;
        const auto errorOf = [](const ServerObjectMap& reply) { return reply.get<QString>("error"); };
        QCOMPARE(errorOf(stranger.roll()), "game_not_found");
        QCOMPARE(stranger.errorOf("NORMAL_ResumeGame"), "game_not_found");
        QCOMPARE(errorOf(rival.roll()), "not_your_turn");
        // No dice have been rolled yet, so there is nothing to score, to hold or to roll once
        // more.
        QCOMPARE(errorOf(player.play(12, 0)), "no_such_play");
        QCOMPARE(errorOf(player.roll("RollDice", 1)), "no_such_roll");
        QCOMPARE(errorOf(player.roll("ExtraRollDice")), "no_such_roll");

        const Round round = player.rollWith(0);
        const int sum = getRuleScore(Rules::Chance, round.dice);
        // Holding all five dice would leave none to roll.
        QCOMPARE(errorOf(player.roll("RollDice", 31)), "no_such_roll");
        QCOMPARE(errorOf(player.roll("ResetRound")), "no_such_reset");
        QCOMPARE(errorOf(player.play(12, sum + 1)), "wrong_score");
        // Rules run from 0 to 12, so 13 is the first index past the end.
        QCOMPARE(errorOf(player.play(13, 0)), "no_such_play");
        QCOMPARE(player.errorOf("NORMAL_FinishGame"), "game_not_finished");
        QCOMPARE(player.errorOf("NORMAL_ExpiredView"), "game_not_expired");
        // None of the refused requests may have touched the dice.
        QCOMPARE(player.resume().currentRound->dice, round.dice);

        QCOMPARE(errorOf(player.play(12, sum)), "none");
        QCOMPARE(errorOf(player.play(12, sum)), "not_your_turn");
        rival.takeTurn();
        // With fresh dice on the table, the refusal can only come from rule 12 being filled
        // already.
        player.roll();
        QCOMPARE(errorOf(player.play(12, sum)), "no_such_play");
    }

    void helpHasItsPrice()
    {
        Table table;
        Person player(table, "device");
        player.findMatch();
        const auto rollThrice = [&] {
            for (int i = 0; i < 3; ++i)
                player.roll();
        };
        rollThrice();
        player.roll("ExtraRollDice"); // the first one is free
        QCOMPARE(player.gems(), 50);
        // A reset costs 10 gems, 50 to 40, and gives the three rolls back, but not a second extra
        // roll in the same round.
        player.roll("ResetRound");
        QCOMPARE(player.gems(), 40);
        rollThrice();
        QCOMPARE(player.roll("ExtraRollDice").get<QString>("error"), "no_such_roll");
        const Round round = *player.resume().currentRound;
        player.play(12, getRuleScore(Rules::Chance, round.dice));
        QVERIFY(player.waitUntil([&] { return !player.pushes.isEmpty(); }));

        rollThrice();
        // The free one is used up for this game, so in the next round it costs 5: 40 to 35.
        player.roll("ExtraRollDice");
        QCOMPARE(player.gems(), 35);
        // Leaves 9 gems, one too few for a reset. The refusal must change neither the gems nor the
        // dice.
        player.record().change("gem", -26);
        const std::vector<int> dice = player.resume().currentRound->dice;
        QCOMPARE(player.roll("ResetRound").get<QString>("error"), "not enough gem");
        QCOMPARE(player.gems(), 9);
        QCOMPARE(player.resume().currentRound->dice, dice);
    }

    void aTurnOutlivesTheServer()
    {
        Table table;
        Person player(table, "device");
        const auto restart = [&] {
            int frames = 0;
            // The count passes 20 at the 21st check, about 2 seconds on the table's clock.
            player.waitUntil([&] { return ++frames > 20; }); // until all has arrived
            table.startServer();
        };
        player.findMatch();
        player.roll();
        const Round before = player.rollWith(0b00101);
        restart();
        // Compares the whole round in written form, not just the dice.
        QCOMPARE(write(*player.resume().currentRound), write(before));

        // Makes the opponent take its time, so that the restart falls between the two turns.
        // startServer switches instantOpponents on again, and the new server has to finish the
        // turn that the old one left open.
        table.server->situations.instantOpponents = false;
        player.play(12, getRuleScore(Rules::Chance, before.dice));
        restart(); // while the opponent thinks
        QVERIFY(player.waitUntil([&] { return !player.pushes.isEmpty(); }));
        QVERIFY(player.resume().isMyTurn());
    }

    void challenges()
    {
        Table table;
        Person player(table, "one"), rival(table, "two");
        const auto challenge = [](Person& from, const Person& to) {
            const ServerObjectMap reply = from.ask("NORMAL_Challenge", ServerObjectMap().put("friend_id", to.account.id));
            // Runs after a refusal too and then overwrites the id, which is why rival.game is set
            // again below.
            from.game = reply.get<qint32>("userGameID");
            return reply.get<QString>("error");
        };
        const auto wantChallenges = [&](const Person& person, bool want) {
            table.server->store().run("UPDATE accounts SET challenge = ? WHERE id = ?", { want, person.account.id });
        };
        QCOMPARE(challenge(player, player), "user_not_found");
        wantChallenges(rival, false);
        QCOMPARE(challenge(player, rival), "user_challenge_disabled");
        wantChallenges(rival, true);
        QCOMPARE(challenge(player, rival), "none");
        // The open challenge counts in both directions, so the rival can't answer it with one of
        // their own.
        QCOMPARE(challenge(rival, player), "challenge_found");
        QCOMPARE(player.resume().gameType, NormalGameType::Challenge);

        rival.game = player.game;
        // The rival's push is awaited only after the challenger's turn. The challenger can't
        // reject their own challenge.
        player.takeTurn();
        QCOMPARE(player.errorOf("NORMAL_RejectChallenge"), "no_challenge");
        QVERIFY(rival.waitUntil([&] { return !rival.pushes.isEmpty(); }));
        QCOMPARE(rival.replies["PushMessage"].get<QString>("body"), "challenge_received");
        QCOMPARE(rival.errorOf("NORMAL_RejectChallenge"), "none");
        // Rejecting removes the game for the challenger as well.
        QCOMPARE(player.games(), 0);

        QCOMPARE(challenge(player, rival), "none");
        rival.game = player.game;
        player.takeTurn();
        // Playing a turn accepts the challenge, so it is too late to reject it.
        rival.takeTurn();
        QCOMPARE(rival.errorOf("NORMAL_RejectChallenge"), "no_challenge");

        // A rematch is a normal game, and whoever asks for it begins.
        rival.game
            = rival.ask("NORMAL_Rematch", ServerObjectMap().put("opp_id", player.account.id)).get<qint32>("userGameID");
        const UserNormalGame again = rival.resume();
        QCOMPARE(again.opponentId, player.account.id);
        QVERIFY(again.gameType == NormalGameType::Normal && again.isMyTurn());

        // A handler may choose the booster before the game is stored; it has to be in place before
        // the challenge is sent.
        table.server->on<GameBeginning>([](GameBeginning& beginning) { beginning.boosterId = 4; });
        Person third(table, "three");
        QCOMPARE(challenge(third, player), "none");
        QCOMPARE(third.resume().playerScoreBooster, 4);
    }

    void whoLetsTheTimeRunOutLoses()
    {
        Table table;
        Person slow(table, "one"), patient(table, "two");
        const auto begin = [&](NormalGameType type) {
            slow.game = patient.game = Games(*table.server).begin(type, slow.account.id, patient.account.id).id;
        };
        const auto passTwoDays = [&] {
            // 49 hours is one more than two days. The server and the game keep separate clocks, so
            // both are moved; the device's view of the game should match the server's.
            table.server->moveOn(std::chrono::hours(49));
            table.game.the<ServerClock>().setServerClock(table.server->now());
        };
        begin(NormalGameType::Normal);
        // After one turn each it is slow's move again, so slow is the one who lets the time run
        // out.
        slow.takeTurn();
        patient.takeTurn();
        passTwoDays();
        QVERIFY(slow.resume().expired);
        QCOMPARE(slow.roll().get<QString>("error"), "game_expired");
        QCOMPARE(slow.ask("NORMAL_ExpiredView").get<ServerObjectArray>("rewards").size(), 0);
        QCOMPARE(slow.games(), 0);
        // Each player closes the expired game alone: slow's view leaves it running for patient,
        // whose reward is still to come.
        QCOMPARE(patient.games(), 1);
        QCOMPARE(patient.ask("NORMAL_ExpiredView").get<ServerObjectArray>("rewards").size(), 2);
        QCOMPARE(patient.errorOf("NORMAL_ExpiredView"), "game_not_found");
        QCOMPARE(slow.gems(), 50);
        // The 3 gems of a win, paid once although patient asked twice.
        QCOMPARE(patient.gems(), 53);

        begin(NormalGameType::Challenge);
        slow.takeTurn();
        passTwoDays();
        QCOMPARE(slow.ask("NORMAL_ExpiredView").get<QString>("result"),
            "draw"); // it was never accepted
        QCOMPARE(slow.gems(), 50);
    }
};

QTEST_GUILESS_MAIN(GamesTest)
#include "games_test.moc"
