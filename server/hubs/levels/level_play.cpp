#include "level_play.h"

#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/core/strategy.h"
#include "wire/json.h"

namespace {

struct LastLevelGame {
    static constexpr auto key = "last_level_game";

    int id = 0;

    template <class Fields> void fields(Fields& field) { field("id", id); }
};

enum LevelEntrance { Unpaid, Free, PaidTicket, PaidGem };

}

static ServerObjectMap configuredRow(const QString& list, int id)
{
    for (const ServerObjectMap& row : configuration().get<ServerObjectArray>(list).maps())
        if (row.get<qint32>("id") == id) return row;
    qFatal("There is no %d among the %s", id, qPrintable(list));
}

CourseTerms CourseTerms::of(const LevelCourse& course)
{
    const ServerObjectMap tournament = configuredRow("tournaments", course.tournamentId);
    const ServerObjectMap game = configuredRow("game_data", tournament.get<qint32>("game_data_id"));
    CourseTerms terms;
    FieldReader ofTournament(tournament), ofGame(game);
    ofTournament("ticket_generation", terms.ticketGeneration);
    ofTournament("ticket_price", terms.ticketPrice);
    ofTournament("length", terms.length);
    ofTournament("min_level", terms.minLevel);
    ofGame("extra_roll_price", terms.extraRollPrice);
    ofGame("restart_round_price", terms.restartRoundPrice);
    ofGame("winner_reward", asJson(terms.winnerReward));
    return terms;
}

RuleModifiers layoutNamed(const QString& name)
{
    static const ServerObjectMap layouts = serverFile("levels/boards");
    return readList<RuleModifier>(layouts, name).value();
}

// ---- in

ServerObjectMap toldLevelGame(const LevelCourse& course, const ServerLevelGame& game)
{
    auto told = ServerObjectMap().put("id", game.id).put("tournament_id", course.tournamentId).put("level", game.level);
    told.put("score", scoresText(game.side.scores)).put("last_played", game.lastPlayed).put("meta", "{}");
    told.put("rule_modifiers",
        '[' + ruleModifiersToString(game.side.modifiers) + ',' + ruleModifiersToString(game.master.modifiers) + ']');
    if (game.master.player < 0) return told;
    told.put("opp_id", game.master.player).put("opp_score", scoresText(game.master.scores));
    return game.lastRoll.isEmpty() ? told : told.put("last_roll", game.lastRoll);
}

ServerObjectMap makePendingMove(const LevelCourse& course, PlayerRecord& player, CourseStanding& standing)
{
    if (standing.direction == 0) return {};
    const ServerObjectMap told = course.move(player, standing);
    standing.highest = std::max(standing.highest, standing.level);
    standing.direction = 0;
    return told;
}

static bool isFree(const LevelCourse& course, const PlayerRecord& player, const CourseStanding& standing)
{
    return player.server().now() - standing.played >= CourseTerms::of(course).ticketGeneration * qint64(1000);
}

static LevelEntrance takeEntrance(const LevelCourse& course, PlayerRecord& player, const CourseStanding& standing)
{
    if (isFree(course, player, standing)) return Free;
    if (player.charge(course.ticket(), 1)) return PaidTicket;
    return player.charge("gem", CourseTerms::of(course).ticketPrice) ? PaidGem : Unpaid;
}

static ServerLevelGame layOutLevel(const LevelCourse& course, const PlayerRecord& player, int number)
{
    PlayerRecord common = player.server().commonRecord();
    const LastLevelGame last { common.load<LastLevelGame>().id + 1 };
    common.save(last);

    const CourseLevel level = course.level(number);
    const ServerSheet side { player.id(), ScoreSheet(level.board).stored(), level.modifiers };
    const ServerSheet master = level.master < 0 ? ServerSheet() : ServerSheet { level.master, side.scores, side.modifiers };
    return { last.id, number, player.server().now(), side, master, {} };
}

ServerObjectMap enterLevel(
    const LevelCourse& course, PlayerRecord& player, CourseStanding& standing, const ServerObjectMap& request)
{
    const bool isNew = !standing.game;
    LevelEntrance entrance = Free;
    if (isNew) {
        makePendingMove(course, player, standing);
        if (standing.level >= course.levelCount) return refuse("no_level_left");
        const QString refusal = player.server().tell(GameBeginning { player.id(), course.kind, request }).refusal;
        if (!refusal.isEmpty()) return refuse(refusal);
        entrance = takeEntrance(course, player, standing);
        if (entrance == Unpaid) return refuse("not enough gem");
        standing.played = player.server().now();
        standing.game = layOutLevel(course, player, standing.level + 1);
    }
    const ServerLevelGame& game = *standing.game;
    SheetShown shown = player.server().tell(SheetShown { player.id(), { game.id, game.side.scores } });
    auto reply = accept().put("tournamentID", course.tournamentId).put("game", shown.addedTo(toldLevelGame(course, game)));
    return reply.put("ticket", int(entrance)).put("newGame", isNew);
}

// ---- a turn

/** Some dice that earn this score there; none if no dice do. */
static std::vector<int> diceThatEarn(const Sheet& sheet, int ruleIndex, int score)
{
    for (int roll = 0; roll < 6 * 6 * 6 * 6 * 6; ++roll) {
        std::vector<int> dice;
        for (int rest = roll; dice.size() < Round::diceCount; rest /= 6)
            dice.push_back(rest % 6 + 1);
        if (std::ranges::is_sorted(dice) && sheet.score(ruleIndex, dice).sent == score) return dice;
    }
    return {};
}

static void playMaster(const CourseLevel& level, ServerLevelGame& game, QRandomGenerator& random, ServerObjectMap& reply)
{
    const ModifiedSheet sheet = game.master.sheet(level.board);
    Round round;
    int index = Strategy(sheet, level.care, random).takeTurn(round);
    const auto worth = [&](int cell) { return sheet.score(cell, round.dice).stored; };
    for (int cell = 0; cell < int(level.board.rules.size()); ++cell) { // a strategy sees neither ice nor combos
        const bool lures = calculateComboScore(sheet.modifiers(), cell, 1) > 1 && worth(cell) > worth(index);
        if (sheet.canPlay(cell) && (lures || !sheet.canPlay(index))) index = cell;
    }

    const RuleScore score = sheet.score(index, round.dice);
    const std::vector<int> scattered = game.master.play(level.board, index, round.dice, random);
    game.lastRoll = QString::number(index) + ';' + round.diceString();
    reply.put("ai_roll", game.lastRoll).put("ai_rule_score", score.stored);
    reply.put("score", game.side.sheet(level.board).total()).put("opp_score", game.master.sheet(level.board).total());
    if (score.gainedExtraQuorvo) reply.put("ai_extra_quorvo", true);
    if (!scattered.empty()) reply.put("bubble_pop_result_ai", scattered);
}

static ServerObjectMap endLevel(const LevelCourse& course, PlayerRecord& player, CourseStanding& standing)
{
    const ServerLevelGame game = *std::exchange(standing.game, {});
    const CourseLevel level = course.level(game.level);
    const int score = game.side.sheet(level.board).total();
    const int toBeat = level.master < 0 ? level.target : game.master.sheet(level.board).total();
    const bool passed = score >= toBeat;
    standing.direction = passed ? 1 : -1;

    GameFinished end { player.id(), course.kind, !passed ? "lose" : "win", score, -1, toBeat };
    end.sheet = { game.id, game.side.scores };
    if (level.master >= 0 && score == toBeat) end.result = "draw";
    if (passed) {
        end.rewards = level.rewards;
        std::ranges::copy(CourseTerms::of(course).winnerReward, std::back_inserter(end.rewards));
    }
    end = player.server().tell(end);
    player.grantAll(end.rewards);

    end.reply.put("result", end.result).put("new_rewards", rewardObject(end.rewards)).put("level", game.level);
    return end.reply.put("tickets", player.amount(course.ticket()) + isFree(course, player, standing));
}

ServerObjectMap playInLevel(
    const LevelCourse& course, PlayerRecord& player, CourseStanding& standing, const ServerObjectMap& request)
{
    Server& server = player.server();
    ServerLevelGame& game = *standing.game;
    const CourseLevel level = course.level(game.level);
    const ModifiedSheet sheet = game.side.sheet(level.board);
    const int index = request.get<qint32>("index");
    if (!sheet.canPlay(index)) return refuse("no_such_play");
    const std::vector<int> dice = diceThatEarn(sheet, index, request.get<qint32>("score"));
    if (dice.empty()) return refuse("wrong_score");

    const bool finished = sheet.openCells() == 1;
    auto reply = accept().put("tournamentID", course.tournamentId).put("finished", finished);
    const std::vector<int> scattered = game.side.play(level.board, index, dice, server.random());
    if (!scattered.empty()) reply.put("bubble_pop_result", scattered);
    game.lastPlayed = server.now();
    server.tell(
        TurnPlayed { player.id(), course.kind, level.board.rules[size_t(index)], game.side.scores[size_t(index)], dice });
    if (level.master >= 0) playMaster(level, game, server.random(), reply);
    if (finished) joinShare(reply, endLevel(course, player, standing));
    return reply;
}
