#include "duel_referee.h"

#include "duel_end.h"
#include "server/core/configuration.h"
#include "server/core/events.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/core/strategy.h"
#include "server/hubs/duels/duel_houses.h"
#include "server/hubs/stickers/owned_stickers.h"
#include "server/hubs/tournaments/tournament_schedule.h"

/** For a play that is on its way. It is shorter than the pause between turns, in which the rival is to hear of a miss. */
static constexpr qint64 duelGrace = 1500;

DuelReferee::DuelReferee(Server& server, RunningDuel duel, int player)
    : m_server(server)
    , m_duel(std::move(duel))
    , m_player(player)
{
    m_duel.table = server.the<DuelHouses>().find(m_duel.tableId).value().first;
}

void DuelReferee::begin(
    Server& server, const DuelTable& table, int first, int second, const std::map<int, ServerRewards>& paid)
{
    RunningDuel duel { .tableId = table.id, .turnTime = server.now() };
    for (const int player : { first, second }) {
        DuelSide side { { player, ScoreSheet(table.board).stored(), table.modifiers } };
        if (paid.contains(player)) side.paid = paid.at(player);
        side.round.nextRoll = RoundData::generateNextRoll(server.random());
        duel.sides.push_back(side);
        server.record(player).save(DuelSeat { first });
    }
    DuelReferee referee(server, duel, first);
    for (const DuelSide& side : duel.sides) {
        auto keys = ServerObjectMap().put("rival", server.record(duel.rivalOf(side.player).player).profile());
        const SheetShown shown = server.tell(SheetShown { side.player, duel.sheetOf(side.player) });
        if (!shown.currencyRules.empty()) keys.put("currency_rule_indexes", shown.currencyRules);
        referee.push(side.player, "UserGame", keys.put("isFirst", side.player == first).put("is_free", table.isFree()));
        referee.tellNextRoll(side);
    }
    referee.keep();
    referee.startClock();
}

std::optional<DuelReferee> DuelReferee::of(Server& server, int player)
{
    const int host = server.record(player).load<DuelSeat>().host;
    const auto duel = server.record(host).load<RunningDuel>();
    if (duel.sides.empty()) return {}; // as is so when there is none
    return DuelReferee(server, duel, player);
}

void DuelReferee::resumeAll(Server& server)
{
    for (const auto& [host, duel] : PlayerRecord::ofAll<RunningDuel>(server))
        DuelReferee(server, duel, host).startClock();
}

void DuelReferee::keep()
{
    if (m_duel.isOver()) return endDuel(m_server, m_duel);
    m_server.record(m_duel.sides.front().player).save(m_duel);
}

/** For a player who is away it waits in the session. */
void DuelReferee::push(int player, const QString& command, ServerObjectMap keys)
{
    m_server.record(player).push("RealtimeGame", keys.put("CMD", command));
}

/** Only the dice count in this message: how the turn stands is known at both ends. */
void DuelReferee::tellNextRoll(const DuelSide& side)
{
    push(side.player, "NextRoundData",
        ServerObjectMap().put("roundData", write(RoundData { .nextRoll = side.round.nextRoll })));
}

// ---- dice

/** A tournament's duels have the prices of its own game definition, whatever the table's says. */
int DuelReferee::priceOf(const QString& help) const
{
    const auto tournament = TournamentSchedule(m_server).find(m_duel.table.tournamentId());
    const int id = tournament ? tournament->series->gameDataId : m_duel.table.gameDataId;
    for (const ServerObjectMap& game : configuration().record().get<ServerObjectArray>("game_data").maps())
        if (game.get<qint32>("id") == id) return game.get<qint32>(help);
    return 0;
}

ServerObjectMap DuelReferee::roll(const ServerObjectMap& request)
{
    if (!isOnTurn()) return rejectInDuel("not_your_turn");
    const Round round = me().round.round();
    int held = 0;
    for (const int die : request.get<std::vector<qint32>>("locks")) {
        if (die < 0 || die >= Round::diceCount) return rejectInDuel("invalid_locks");
        held |= 1 << die;
    }
    if (!round.canHold(held)) return rejectInDuel("invalid_locks");
    const bool isPaid = std::exchange(me().paidExtraRoll, false);
    const bool isExtra = round.canExtraRoll() && !round.mustPlayOnly() && (round.isExtraRollFree() || isPaid);
    if (!round.canRoll() && !isExtra) return rejectInDuel("no_roll_left");

    me().round.onRoll(held);
    me().round.nextRoll = RoundData::generateNextRoll(m_server.random());
    keep();
    tellNextRoll(me());
    return {};
}

/** It only pays: the "Roll" follows. */
ServerObjectMap DuelReferee::extraRoll(const ServerObjectMap&)
{
    const Round round = me().round.round();
    if (!isOnTurn()) return rejectInDuel("not_your_turn");
    if (!round.canExtraRoll() || round.mustPlayOnly() || round.isExtraRollFree() || me().paidExtraRoll)
        return rejectInDuel("no_roll_left");
    if (!m_server.record(m_player).charge("gem", priceOf("extra_roll_price"))) return rejectInDuel("not enough gem");
    me().paidExtraRoll = true;
    keep();
    return {};
}

ServerObjectMap DuelReferee::restartRound(const ServerObjectMap&)
{
    if (!isOnTurn()) return rejectInDuel("not_your_turn");
    if (!me().round.round().canReset()) return rejectInDuel("no_reset_left");
    if (!m_server.record(m_player).charge("gem", priceOf("restart_round_price"))) return rejectInDuel("not enough gem");
    me().round.onResetRound();
    keep();
    return {};
}

// ---- turns

ServerObjectMap DuelReferee::playRound(const ServerObjectMap& request)
{
    const int cell = request.get<qint32>("ruleIndex");
    if (!me().round.round().hasDice()) { // as is so from the end of each turn
        if (me().missedCell < 0) return rejectInDuel(isOnTurn() ? "no_dice" : "not_your_turn");
        return account({ me().missedCell }, m_player).put("need_fix", true);
    }
    if (!me().sheet(m_duel.table.board).canPlay(cell)) return rejectInDuel("invalid_rule");
    const Turn turn = play(cell, me().round.lastRoll);
    endTurn(turn, m_server.now());
    return account(turn, m_player);
}

DuelReferee::Turn DuelReferee::play(int cell, const QString& dice)
{
    const std::vector<int> faces = RoundData::parseRollString(dice);
    const Turn turn { cell, dice, me().play(m_duel.table.board, cell, faces, m_server.random()) };
    me().missedCell = -1;
    m_server.tell(TurnPlayed {
        m_player, GameKind::Duel, m_duel.table.board.rules.at(size_t(cell)), me().scores.at(size_t(cell)), faces });
    return turn;
}

/** The player isn't told, and reckons the same: so a bubble on that cell bursts without scattering. */
void DuelReferee::miss()
{
    ModifiedSheet sheet = me().sheet(m_duel.table.board);
    me().missedCell = sheet.firstOpenCell();
    ++me().misses;
    sheet.play(me().missedCell, 0, false);
    me().scores = sheet.stored();
    me().modifiers = sheet.modifiers();
    endTurn({ me().missedCell }, m_server.now() - duelGrace);
}

void DuelReferee::playScripted()
{
    const ModifiedSheet sheet = me().sheet(m_duel.table.board);
    std::vector<int> taken = sheet.stored();
    for (size_t cell = 0; cell < taken.size(); ++cell)
        if (!sheet.canPlay(int(cell))) taken[cell] = std::max(0, taken[cell]); // what lies under ice is out of reach
    Round round;
    Strategy strategy(ScoreSheet(m_duel.table.board, taken), ScriptedPlayer::find(m_player)->care, m_server.random());
    const int cell = strategy.takeTurn(round);
    endTurn(play(cell, round.diceString()), m_server.now());
}

void DuelReferee::endTurn(const Turn& turn, qint64 nextBegins)
{
    me().round.onRoundPlayed();
    me().paidExtraRoll = false;
    ++m_duel.turn;
    m_duel.turnTime = nextBegins;
    push(rival().player, "RivalRoundPlayed", account(turn, rival().player));
    keep();
    if (m_duel.isOver()) return;
    startClock();
}

ServerObjectMap DuelReferee::account(const Turn& turn, int forPlayer)
{
    ServerObjectMap map;
    map.put("was_last_round", m_duel.isOver()).put("round_number", m_duel.turn / 2 + 1).put("turn_time", m_duel.turnTime);
    map.put("rule_index", turn.cell).put("score", me().scores.at(size_t(turn.cell))).put("roll", turn.dice);
    map.put("missed_round_count", m_duel.side(forPlayer).misses);
    map.put("rival_missed_round_count", m_duel.rivalOf(forPlayer).misses);
    if (!turn.scattered.empty()) map.put("bubble_pop_result", turn.scattered);
    return map;
}

void DuelReferee::startClock()
{
    if (!ScriptedPlayer::find(m_duel.onTurn().player))
        return planForThisTurn(m_duel.turnTime + m_duel.table.roundTime * 1000 + duelGrace, &DuelReferee::miss);
    const int thinking = m_server.situations.instantOpponents ? 0 : 4000 + m_server.random().bounded(2500);
    planForThisTurn(m_server.now() + thinking, &DuelReferee::playScripted);
}

void DuelReferee::planForThisTurn(qint64 moment, void (DuelReferee::*job)())
{
    const auto run = [&server = m_server, player = m_duel.onTurn().player, turn = m_duel.turn, time = m_duel.turnTime, job] {
        auto referee = of(server, player);
        if (referee && referee->m_duel.turn == turn && referee->m_duel.turnTime == time) (*referee.*job)();
    };
    m_server.at(moment, run);
}

ServerObjectMap DuelReferee::giveUp(const ServerObjectMap&)
{
    me().gaveUp = true;
    push(rival().player, "RivalGaveUp");
    keep();
    return {};
}

// ---- talk

ServerObjectMap DuelReferee::sendMessage(const ServerObjectMap& request)
{
    const auto scriptedAnswer = ServerObjectMap().put("messageId", m_server.random().bounded(1, 4));
    auto words = ServerObjectMap().put("messageId", request.get<qint32>("messageId"));
    if (request.has("groupId")) words.put("groupId", request.get<qint32>("groupId"));
    say("NewMessage", words, scriptedAnswer);
    return {};
}

ServerObjectMap DuelReferee::sendSticker(const ServerObjectMap& request)
{
    const int pack = request.get<qint32>("stickerId");
    if (!m_server.record(m_player).load<OwnedStickers>().has(pack)) return rejectInDuel("sticker_not_owned");
    const auto sticker = [pack](int index) { return ServerObjectMap().put("stickerId", pack).put("stickerIdx", index); };
    say("NewStickerMessage", sticker(request.get<qint32>("stickerIdx")), sticker(m_server.random().bounded(8)));
    return {};
}

void DuelReferee::say(const QString& command, const ServerObjectMap& words, const ServerObjectMap& scriptedAnswer)
{
    if (!ScriptedPlayer::find(rival().player)) return push(rival().player, command, words);
    m_server.after(std::chrono::milliseconds(1500), [&server = m_server, player = m_player, command, scriptedAnswer] {
        if (auto referee = of(server, player)) referee->push(player, command, scriptedAnswer);
    });
}
