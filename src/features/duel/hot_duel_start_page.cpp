#include "hot_duel_start_page.h"

#include "data/user_data.h"
#include "engine/after.h"
#include "hot_duel_leaderboard.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "match/game_state_manager.h"
#include "match/match.h"
#include "match/sound_loop.h"
#include "realtime_user_game.h"
#include "tournaments/tournament_games.h"

static constexpr double searchDelay = 2; // seconds
static constexpr double facingTime = 3;

HotDuelStartPage::HotDuelStartPage()
    : BaseDialog("Duel/DuelSearchView")
{
    keyBinded = false;
}

void HotDuelStartPage::show(
    Game& game, const std::shared_ptr<TableChoice>& choice, const std::optional<UserProfileData>& lastRival)
{
    game.the<TournamentGames>().currentTournamentId = choice->tournamentId();
    const auto open = [=, &game] {
        return after(game.the<Match>(), 0, [=, &game] {
            game.the<DialogManager>().spawn<HotDuelStartPage>(DialogShowOption::OnTop, [=](HotDuelStartPage& page) {
                page.m_choice = choice;
                page.m_lastRival = lastRival;
            });
        });
    };
    game.the<GameStateManager>().enter(open, GameStateManager::Pace::Live);
}

void HotDuelStartPage::start()
{
    connect(&the<RealtimeGameRequestHandler>(), &RealtimeGameRequestHandler::userGameReceive, this,
        &HotDuelStartPage::userGameReceive);
    connect(&the<RealtimeGameRequestHandler>(), &RealtimeGameRequestHandler::matchDestroyed, this, [this] {
        if (!m_lastRival || !m_search.running()) return;
        m_choice->report(game(), "matches:rematch_request_declined");
        m_lastWord = giveUp({});
    });
    m_terms = m_choice->search(game());
    m_search = search();
}

static QVariantMap duelSideOf(Game& game, const std::optional<UserProfileData>& player)
{
    return {
        { "card", QVariant::fromValue(player ? PlayerCard::of(game, *player) : PlayerCard::searching(game)) },
        { "diceCover", player ? player->diceCover : 0 },
        { "searching", !player },
    };
}

QVariantMap HotDuelStartPage::me() const
{
    return duelSideOf(game(), the<UserData>().profile());
}

QVariantMap HotDuelStartPage::rival() const
{
    return duelSideOf(game(), m_rival ? m_rival : m_lastRival);
}

// ---- searching

Routine HotDuelStartPage::search()
{
    co_await seconds(showTime); // the empty table isn't to be seen
    the<Loading>().fadeOut();
    m_cancellable = m_terms.cancelSeconds == 0;
    emit changed();
    the<AudioManager>().play("FastEnter");
    const SoundLoop sound(game(), "SearchOppLoop");
    co_await seconds(searchDelay);

    the<DuelMemory>().showTableDialog = m_choice->tournamentId().has_value();
    requestMatch();
    for (m_secondsSearched = 0; m_secondsSearched < m_terms.timeout; ++m_secondsSearched) {
        m_cancellable = m_secondsSearched >= m_terms.cancelSeconds;
        emit changed();
        co_await realSeconds(1);
    }
    m_choice->report(game(), "timeout_find_match");
    m_lastWord = giveUp({});
}

Routine HotDuelStartPage::requestMatch()
{
    const auto rivalId = m_lastRival ? std::optional(m_lastRival->id) : std::nullopt;
    const Answer<> answer
        = co_await the<RealtimeGameRequestHandler>().matchMake(m_choice->table.id, m_choice->isFree, rivalId);
    if (!answer.refused() || !m_search.running()) co_return;
    static const QHash<QString, QString> reasons {
        { "tournament_is_not_running", "no_tournament" },
        { "free_game_is_not_active", "free_game_is_not_active" },
        { "not_enough_ticket", "no_ticket" },
        { "not enough gem", "no_gem" },
        { "match_destroyed", "match_destroyed" },
    };
    m_lastWord = giveUp(reasons.value(answer.error)); // nobody will come
}

void HotDuelStartPage::endSearch()
{
    m_search.stop();
    m_secondsSearched = -1;
    m_cancellable = false;
    emit changed();
}

Routine HotDuelStartPage::cancel()
{
    const bool isAsked = m_secondsSearched >= 0;
    const auto cancelled = the<RealtimeGameRequestHandler>().cancelMatchMake(); // the last rival may be about to ask
    if (isAsked && !co_await cancelled) co_return;
    if (!m_search.running()) co_return;
    endSearch();
    m_choice->report(game(), "cancle_find_match");
    the<RouteManager>().open(m_terms.wayBack);
}

Routine HotDuelStartPage::giveUp(QString message)
{
    endSearch();
    const auto cancelled = the<RealtimeGameRequestHandler>().cancelMatchMake();
    if (message.isEmpty()) message = m_lastRival ? "rematch_request_declined" : m_terms.notFound;
    co_await DialogMessage::show(game(), { .message = message, .title = "attention" })->answer();
    co_await cancelled; // until then a rival may still come, and be paid for
    the<RouteManager>().open(m_terms.wayBack);
}

void HotDuelStartPage::userGameReceive(const RealtimeMatchFound& match)
{
    if (m_rival) return;
    endSearch();
    m_lastWord.stop();
    if (auto* notFound = the<DialogManager>().opened<DialogMessage>()) notFound->close();
    the<DuelMemory>().showTableDialog = false;
    m_rival = match.rival;
    m_choice->isFree = match.isFree;
    the<AudioManager>().play("FoundOpp");
    emit found();

    m_choice->pay(game());
    the<Match>().show(std::make_shared<RealtimeUserGame>(game(), m_choice, match));
    after(*this, facingTime, [this] {
        the<AudioManager>().play("FastExit");
        close();
    });
}
