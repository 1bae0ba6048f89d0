#include "opponent_controller.h"

#include "base_user_game.h"
#include "board.h"
#include "data/localization.h"
#include "kit/audio_manager.h"
#include "match_player.h"

static constexpr double replayDelay = 1; // seconds
static constexpr double restTime = 2.02;
static constexpr double firstArrival = 0.67;
static constexpr double lastArrival = 1.17;

OpponentController::OpponentController(Game& game, MatchPlayer& opponent, Board& board, QObject* parent)
    : Component(game, parent)
    , m_opponent(opponent)
    , m_board(board)
{
}

void OpponentController::init(const BaseUserGame& game, bool isNews)
{
    stop();
    m_ruleIndex = game.opponentLastRule;
    m_dice.clear();
    for (QChar face : game.opponentLastRoll)
        m_dice << face.digitValue();
    std::vector<int> scores = game.opponentScores;
    m_unseenScore = isNews && game.shouldShowLastRoll()
        ? std::exchange(scores.at(size_t(m_ruleIndex)), ScoreSheet::notPlayed)
        : ScoreSheet::notPlayed;
    m_opponent.init(game.opponent, ScoreSheet(game.board, scores));
    m_board.showOpponent(m_opponent.sheet(), m_ruleIndex);
}

void OpponentController::play()
{
    if (m_unseenScore >= 0) m_replay = replay();
}

void OpponentController::stop()
{
    m_replay.stop();
    setStage(Hidden);
}

Routine OpponentController::replay()
{
    co_await seconds(replayDelay);
    m_text = the<LocalizationManager>().of("last_played_score", QVariantList() << m_opponent.card().name << m_unseenScore);
    the<AudioManager>().play("LastRoll01");
    setStage(Showing);
    co_await seconds(restTime);

    the<AudioManager>().play("LastRoll02");
    setStage(Flying);
    co_await seconds(firstArrival);
    m_opponent.play(m_ruleIndex, m_unseenScore);
    m_opponent.showBonus();
    m_board.showOpponent(m_opponent.sheet(), m_ruleIndex);
    co_await seconds(lastArrival - firstArrival);
    setStage(Hidden);
}

void OpponentController::setStage(Stage stage)
{
    if (m_stage == stage) return;
    m_stage = stage;
    emit stageChanged();
}
