#include "opponent_controller.h"

#include "board.h"
#include "data/localization.h"
#include "kit/audio_manager.h"
#include "match_player.h"

static constexpr double replayDelay = 1; // seconds
static constexpr double restTime = 2.02;
static constexpr double firstArrival = 0.67;
static constexpr double lastArrival = 1.17;
static constexpr double halfTurn = 0.25; // of the card in the header
static constexpr double rowDelay = 0.18;

OpponentController::OpponentController(Game& game, MatchPlayer& opponent, Board& board, QObject* parent)
    : Component(game, parent)
    , m_opponent(opponent)
    , m_board(board)
{
}

void OpponentController::init(const BaseUserGame& game)
{
    stop();
    m_opponent.init(game.opponent, game.opponentSheet, game.traits.standIn);
    m_hurries = game.traits.hurries;
    m_board.showOpponent(m_opponent.sheet(), game.opponentLastRule);
}

void OpponentController::change(const BaseUserGame& game)
{
    stop();
    m_replay = turnOver(game.opponent, game.opponentSheet);
}

Routine OpponentController::turnOver(UserProfileData profile, std::shared_ptr<Sheet> sheet)
{
    m_opponent.setTurnedAway(true);
    co_await seconds(halfTurn);
    m_opponent.init(profile, sheet);
    m_opponent.setTurnedAway(false);
    for (int ruleIndex = 0; ruleIndex < m_board.rules().size(); ++ruleIndex) {
        m_board.showOpponentRule(*sheet, ruleIndex);
        co_await seconds(rowDelay);
    }
}

void OpponentController::play(const OpponentMove& move)
{
    stop();
    m_replay = replay(move);
}

void OpponentController::stop()
{
    m_replay.stop();
    m_opponent.setTurnedAway(false);
    setStage(Hidden);
}

Routine OpponentController::replay(OpponentMove move)
{
    if (!m_hurries) co_await seconds(replayDelay);
    m_ruleIndex = move.ruleIndex;
    m_dice.clear();
    for (QChar face : std::as_const(move.dice))
        m_dice << face.digitValue();
    m_text = the<LocalizationManager>().of(m_dice.isEmpty() ? "last_played_time_up" : "last_played_score",
        QVariantList() << m_opponent.card().name << move.stored);
    the<AudioManager>().play("LastRoll01");
    setStage(Showing);
    co_await seconds(restTime);

    setStage(Flying);
    if (!m_dice.isEmpty()) {
        the<AudioManager>().play("LastRoll02");
        co_await seconds(firstArrival);
    }
    if (move.sheetAfter)
        m_opponent.follow(move.sheetAfter);
    else
        m_opponent.play(m_ruleIndex, move.stored, move.extraQuorvo);
    m_opponent.showBonus();
    m_board.showOpponent(m_opponent.sheet(), m_ruleIndex);
    emit arrived();
    co_await seconds(lastArrival - firstArrival);
    setStage(Hidden);
}

void OpponentController::setStage(Stage stage)
{
    if (m_stage == stage) return;
    m_stage = stage;
    emit stageChanged();
}
