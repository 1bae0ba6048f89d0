#include "golden_nights_match.h"

#include "golden_nights_analytics.h"
#include "kit/audio_manager.h"
#include "kit/route_manager.h"

static constexpr int findMatchTime = 60; // seconds
static constexpr double delayBeforeFindMatch = 2;
static constexpr double betweenMessages = 0.4;

namespace {

/** Sounds for as long as the routine that holds it searches, however that ends. */
struct SearchSound {
    explicit SearchSound(AudioManager& audio)
        : audio(audio)
    {
        audio.playLoop("SearchOppLoop");
    }
    ~SearchSound() { audio.stopLoop(true); }

    AudioManager& audio;
};

}

GoldenNightsMatch::GoldenNightsMatch()
    : BaseDialog("Goldennights/GoldenNightsMatchView")
{
}

void GoldenNightsMatch::enter(Game& game, const GoldenNightsItem& item)
{
    game.the<DialogManager>().spawnOnce<GoldenNightsMatch>(DialogShowOption::OnTop, [item](GoldenNightsMatch& match) {
        match.m_item = item;
        match.showFindMatch();
    });
}

PlayerCard GoldenNightsMatch::opponent() const
{
    return m_opponent ? PlayerCard::of(game(), *m_opponent) : PlayerCard::searching(game());
}

// ---- the search

void GoldenNightsMatch::showFindMatch()
{
    m_opponent.reset();
    m_matchDestroyed = false;
    changeState(BeforeFindingMatch);
    m_search = findMatch();
    the<GoldenNightsAnalytics>().goldenNightAnalyticsEventWithLocation("enter");
    the<GoldenNightsAnalytics>().tableEvent("enough_ticket");
}

Routine GoldenNightsMatch::findMatch()
{
    const SearchSound sound(the<AudioManager>());
    co_await seconds(delayBeforeFindMatch);
    m_state = FindingMatch;
    m_counting = countDown();
    co_await m_counting;
    onFindMatchCancelled("timeout");
}

Routine GoldenNightsMatch::countDown()
{
    for (m_secondsLeft = findMatchTime; m_secondsLeft > 0;) {
        --m_secondsLeft;
        emit changed();
        co_await seconds(1);
    }
}

void GoldenNightsMatch::changeState(State state)
{
    m_search.stop();
    m_counting.stop();
    m_secondsLeft = 0;
    m_state = state;
    setWaiting(state == WaitForRematch);
}

void GoldenNightsMatch::setWaiting(bool waiting)
{
    m_waiting = waiting;
    emit changed();
}

void GoldenNightsMatch::onOpponentFound(const UserProfileData& opponent)
{
    m_opponent = opponent;
    changeState(MatchStarted);
    the<AudioManager>().play("FoundOpp");
}

Routine GoldenNightsMatch::onFindMatchCancelled(QString cause)
{
    changeState(CancelingFindMatch);
    const bool isUserAction = cause == "user_action";
    the<GoldenNightsAnalytics>().tableEvent(isUserAction ? "cancle_find_match" : "timeout_find_match");
    if (!isUserAction)
        co_await DialogMessage::show(game(), { .message = "not_found_opponent", .title = "attention" })->answer();
    close();
}

void GoldenNightsMatch::dismiss()
{
    if (m_state == BeforeFindingMatch || m_state == FindingMatch)
        onFindMatchCancelled("user_action");
    else
        close();
}

// ---- after the game

void GoldenNightsMatch::onClickedAvatar()
{
    if (m_state == MatchFinished && m_opponent) the<RouteManager>().open("Profile/" + QString::number(m_opponent->id));
}

Routine GoldenNightsMatch::playAgain(bool isRevenge)
{
    if (isRevenge && m_matchDestroyed) {
        DialogMessage::show(game(), { .message = "match_destroyed", .title = "attention" });
        co_return;
    }
    if (!m_item.hasTickets()) {
        if (co_await DialogMessage::show(game(), m_item.getNotEnoughTicketMessage(game()))->answer() != 1) co_return;
        if (!m_item.hasGems(game())) {
            co_await seconds(betweenMessages);
            DialogMessage::show(game(), { .message = "no_gem", .title = "sorry" });
            co_return;
        }
    }
    if (isRevenge)
        sendRematchRequest();
    else
        showFindMatch();
}

void GoldenNightsMatch::sendRematchRequest()
{
    changeState(WaitForRematch);
    m_counting = countDown();
    if (m_item.hasTickets()) the<GoldenNightsAnalytics>().tableEvent("matches:rematch_send_request");
}

Routine GoldenNightsMatch::onOpponentSendRematchRequest()
{
    const MessageContent request { .message = "rematch_request", .buttons = { "no", "yes" }, .title = "attention" };
    if (co_await DialogMessage::show(game(), request)->answer() != 1 || m_item.hasTickets()) co_return;
    co_await seconds(1);
    setWaiting(true);
    const bool paysGems = co_await DialogMessage::show(game(), m_item.getNotEnoughTicketMessage(game()))->answer() == 1;
    if (!paysGems) co_return setWaiting(false);
    if (m_item.hasGems(game())) co_return;

    co_await seconds(betweenMessages);
    setWaiting(false);
    co_await DialogMessage::show(game(), { .message = "no_gem", .title = "attention" })->answer();
    close();
}

Routine GoldenNightsMatch::onMatchDestroyed()
{
    m_matchDestroyed = true;
    if (m_state != WaitForRematch) co_return;
    changeState(MatchFinished);
    if (co_await DialogMessage::show(game(), { .message = "rematch_request_declined", .title = "attention" })->answer() == 0)
        the<GoldenNightsAnalytics>().tableEvent("matches:rematch_request_declined");
}
