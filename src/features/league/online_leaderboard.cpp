#include "online_leaderboard.h"

#include "data/localization.h"
#include "data/lookup.h"
#include "data/resource_holdings.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "kit/toast.h"
#include "link/service.h"
#include "pages/info_dialog.h"
#include "purchases/shop.h"
#include "tournaments/tournament_games.h"

namespace {

struct LeagueReply {
    SentStandings data;
    int activeBoosterId = -1;

    template <class Fields> void fields(Fields& field)
    {
        field(required("lb_data"), data);
        field("lb_active_booster_id", activeBoosterId);
    }
};

const Command<LeagueReply> leagueCommand { {
    .handler = "LeaderboardRequestHandler",
    .name = "NORMAL_GetLeaderboard",
    .test = ErrorTest::ErrorPresent,
    .errorPrefix = "lb_get_leaderboard_error:",
    .expected = { "tournament_is_not_running" },
    .otherwise = Unexpected::Tell,
    .wait = Wait::Block,
} };

}

OnlineLeaderboard::OnlineLeaderboard()
    : LeaderboardScreen("League/LeagueView")
{
}

void OnlineLeaderboard::showLeaderBoard(Game& game)
{
    const TournamentController* league = game.the<PremierLeague>().tournamentController();
    if (!league) return game.the<Toast>().show("no_tournament");
    game.the<DialogManager>().spawnOnce<OnlineLeaderboard>(
        DialogShowOption::OnTop, [id = league->data().id](OnlineLeaderboard& screen) { screen.tournamentId = id; });
}

void OnlineLeaderboard::start()
{
    LeaderboardScreen::start();
    connect(&the<TournamentsManager>(), &TournamentsManager::initialized, this, &OnlineLeaderboard::refresh);
    connect(this, &BaseDialog::closed, this, [this] { the<AudioManager>().play("LoadingOut", 0, 0.2); });
}

/** When a round is gone, the screen goes on with the next one. */
void OnlineLeaderboard::update(double delta)
{
    const TournamentController* league = the<PremierLeague>().tournamentController();
    if (isOpen() && league && std::exchange(tournamentId, league->data().id) != league->data().id) refresh();
    LeaderboardScreen::update(delta);
}

Routine OnlineLeaderboard::onShowLeaderboard()
{
    auto reply = co_await ask(game(), leagueCommand);
    if (reply.refused() && reply.error != "tournament_is_not_running") {
        co_await DialogMessage::show(game(), { .message = "unexpected_error_occured", .title = "sorry" })->answer();
        co_return the<Service>().reload();
    }
    const bool isGone = !controller() || (reply.refused() && phase() == Running); // a game couldn't begin
    if (isGone) the<Toast>().show("no_tournament");
    if (isGone || reply.lost()) co_return close();

    if (reply->activeBoosterId != -1) controller()->updateActiveBoosterId(reply->activeBoosterId);
    initBooster();
    std::ranges::stable_sort(reply.record.data.ranks, {}, &LeaderboardProfileData::rank);
    fill(std::move(reply.record.data.ranks), LeaderboardType::OnlineLeaderbaord, true);
}

bool OnlineLeaderboard::hasRanking() const
{
    return controller() && controller()->hasLeaderboard();
}

QString OnlineLeaderboard::lock() const
{
    const auto& texts = the<LocalizationManager>();
    if (!hasRanking()) return texts.of("no_tournament");
    if (controller()->userLevelReached()) return {};
    return texts.of("ranking_info") + '\n' + texts.of("required_level", { controller()->data().minLevel });
}

OnlineLeaderboard::Offer OnlineLeaderboard::offer() const
{
    if (phase() == PreStart) return NotYetStarted;
    if (phase() == Running && !hasRanking()) return Over;
    if (phase() == Running && !controller()->userLevelReached()) return LevelNeeded;
    if (isWaiting()) return Nothing;
    if (phase() == Running) return Play;
    return prizeWaits() ? Prize : Over;
}

// ---- boosters

/** What the player has chosen stays chosen, if it is still to be had: a new reply may come at any time. */
void OnlineLeaderboard::initBooster()
{
    const int chosenId = m_offered.empty() ? -1 : m_offered[size_t(m_chosen)].id;
    m_days.clear();
    m_offered.clear();
    const auto& league = the<PremierLeague>();
    if (const auto today
        = league.canJoin() && league.hasBooster() ? controller()->leaderboard()->currentBooster() : std::nullopt) {
        for (const LeaderboardBoosterData& day : controller()->leaderboard()->boosters)
            m_days << QVariant::fromValue(PremierLeague::cardOf(day));
        m_today = today->boosterIndex;
        m_offered = today->scoreBoosters;
        m_offered.insert(m_offered.begin(), *today);
    }
    const auto chosen = std::ranges::find(m_offered, chosenId, &LeaderboardBoosterData::id);
    m_chosen = chosen == m_offered.end() ? 0 : int(chosen - m_offered.begin());
    m_choosing &= !m_offered.empty();
    emit chosenChanged();
    emit choosingChanged();
}

QVariantList OnlineLeaderboard::cards() const
{
    QVariantList cards;
    for (const LeaderboardBoosterData& booster : m_offered)
        cards << QVariant::fromValue(PremierLeague::cardOf(booster));
    return cards;
}

void OnlineLeaderboard::extraBoosterOnClick(int card)
{
    const auto booster = elementAt(m_offered, card);
    if (!booster) return; // it has gone under the finger
    if (!the<UserResourceManager>().gem->covers(booster->gemCost)) return the<Shop>().offerGems();
    m_chosen = card;
    emit chosenChanged();
}

// ---- the way into a game

void OnlineLeaderboard::newOnlineGame()
{
    auto& league = the<PremierLeague>();
    if (!league.canJoin() || !the<TournamentGames>().admits(*league.tournamentController())) return;

    // Where the gems for the chosen one are gone, today's own still goes along
    const auto* gem = the<UserResourceManager>().gem;
    std::optional<LeaderboardBoosterData> booster;
    for (const size_t card : { size_t(0), size_t(m_chosen) })
        if (card < m_offered.size() && gem->covers(m_offered[card].gemCost)) booster = m_offered[card];

    league.enter(booster, entrance().due());
    the<TournamentsManager>().saveLastClickedTournamentId(tournamentId);
    the<RouteManager>().open("Match/New");
}

void OnlineLeaderboard::onClickGemPlus()
{
    the<Shop>().goTo(ShopItemType::gem);
}

void OnlineLeaderboard::onClickInfo()
{
    InfoDialog::show(game(), GameplayInfoType::PremierLeague);
}
