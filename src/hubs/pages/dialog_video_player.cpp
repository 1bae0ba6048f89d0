#include "dialog_video_player.h"

#include "kit/dialog_manager.h"
#include "pages_log.h"

DialogVideoPlayer::DialogVideoPlayer()
    : BaseDialog("Pages/VideoView")
{
    connect(this, &BaseDialog::closed, this, [this] {
        m_retry.stop();
        m_watched.complete({ m_isVideoCompleted, m_time });
    });
}

Outcome<DialogVideoPlayer::Watched> DialogVideoPlayer::show(Game& game, const QString& titleKey, const QUrl& address)
{
    const auto fill = [&](DialogVideoPlayer& dialog) {
        dialog.title = titleKey;
        dialog.videoUrl = address;
    };
    return game.the<DialogManager>().spawn<DialogVideoPlayer>(DialogShowOption::OnTop, fill)->m_watched.outcome();
}

void DialogVideoPlayer::setState(State state)
{
    m_state = state;
    emit stateChanged();
}

void DialogVideoPlayer::onEnded()
{
    m_isVideoCompleted = true;
    setState(Ended);
}

void DialogVideoPlayer::onError(const QString& message)
{
    qCWarning(pagesLog).noquote() << "[VideoPlayer] " + message;
    setState(Waiting);
    if (isOpen() && !m_retry.running()) m_retry = retry();
}

Routine DialogVideoPlayer::retry()
{
    co_await seconds(1);
    m_retry = {};
    m_isVideoCompleted = false;
    emit playVideo();
}

void DialogVideoPlayer::onPlayAgainClicked()
{
    setState(Waiting);
    emit playVideo();
}
