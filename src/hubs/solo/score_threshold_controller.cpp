#include "score_threshold_controller.h"

#include "data/reward_event_visibility.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "match/match.h"
#include "rewards/reward_card.h"
#include "score_threshold_dialogs.h"

void ScoreThresholdController::init(const BaseUserGame& match)
{
    m_scoreThreshold = match.playerSheet->board().scoreThreshold.value_or(0);
    m_isFree = match.traits.isFree;
    m_asksPlainly = !m_scoreThreshold && match.traits.tournament != TournamentType::DeckGrid;
    m_rewards.clear();
    for (const RewardData& reward : the<RewardEventVisibility>().whereEventActive(match.gameData.winnerRewards()))
        m_rewards << QVariant::fromValue(RewardCard::of(game(), reward));
    emit changed();
}

void ScoreThresholdController::explainTarget(int gameDataId)
{
    const QString key = QString("score_threshold_%1").arg(gameDataId);
    if (!m_scoreThreshold || the<Preferences>().has(key)) return;
    the<Preferences>().set(key, gameDataId);
    showDialog();
}

void ScoreThresholdController::showDialog()
{
    the<DialogManager>().spawnOnce<ScoreThresholdInfoDialog>(DialogShowOption::OnTop, [this](auto& dialog) {
        dialog.totalScore = m_scoreThreshold;
        dialog.rewards = m_rewards;
    });
}

void ScoreThresholdController::onClickQuit()
{
    if (m_asksPlainly)
        askToSurrender();
    else
        showSurrenderDialog();
}

void ScoreThresholdController::showSurrenderDialog()
{
    the<DialogManager>().spawnOnce<SurrenderDialog>(DialogShowOption::OnTop, [this](SurrenderDialog& dialog) {
        dialog.scoreThreshold = m_scoreThreshold;
        dialog.userScore = the<Match>().me()->sheet().total();
        dialog.rewards = m_rewards;
        dialog.isFreeGame = m_isFree;
        connect(&dialog, &SurrenderDialog::surrendered, this, &ScoreThresholdController::surrendered);
    });
}

Routine ScoreThresholdController::askToSurrender()
{
    const DialogMessage* box = DialogMessage::show(game(),
        { .message = "prize_ladder_quit_message", .buttons = { "no", "yes" }, .picture = "white_flag", .destructive = 1 });
    if (co_await box->answer() == 1) emit surrendered();
}
