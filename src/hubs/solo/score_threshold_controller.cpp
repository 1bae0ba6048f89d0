#include "score_threshold_controller.h"

#include "data/localization.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "match/match.h"
#include "rewards/dialog_show_reward.h"

void ScoreThresholdController::init(const BaseUserGame& match)
{
    m_scoreThreshold = match.playerSheet->board().scoreThreshold.value_or(0);
    const auto prizes = toChanges(game(), match.gameData.winnerRewards());
    m_prizePicture = prizes.empty() ? "trophy" : prizes.front().icon();
    emit changed();
}

void ScoreThresholdController::explainTarget(int tournamentId)
{
    const QString key = QString("score_threshold_%1").arg(tournamentId);
    if (!m_scoreThreshold || the<Preferences>().has(key)) return;
    the<Preferences>().set(key, tournamentId);
    showDialog();
}

void ScoreThresholdController::showDialog()
{
    const QString text
        = the<LocalizationManager>().of("score_threshold_info_description", QVariantList() << m_scoreThreshold);
    DialogMessage::show(game(), { .message = text, .title = "prize_score", .picture = m_prizePicture });
}

Routine ScoreThresholdController::askToSurrender()
{
    MessageContent question { .message = "prize_ladder_quit_message", .buttons = { "no", "yes" }, .destructive = 1 };
    if (m_scoreThreshold) {
        question.message = "surrender_threshold_description";
        question.buttons = QStringList { "continue", "give_up" };
        question.picture = the<Match>().me()->sheet().total() >= m_scoreThreshold ? "check" : "close";
    }
    const DialogMessage* box = DialogMessage::show(game(), question);
    if (co_await box->answer() == 1) emit surrendered();
}
