#include "tournaments_page_controller.h"

#include "engine/preferences.h"
#include "kit/menu_indicators_manager.h"
#include "link/home_data.h"
#include "tournament_games.h"
#include "tournaments_manager.h"

static constexpr char sumsSeenKey[] = "tournament_sum_score_seen";

TournamentsPageController::TournamentsPageController(Game& game)
    : Component(game)
{
    const auto& manager = the<TournamentsManager>();
    connect(&manager, &TournamentsManager::initialized, this, &TournamentsPageController::initialize);
    connect(&manager, &TournamentsManager::stateChanged, this, &TournamentsPageController::initialize);
    connect(&the<HomeData>(), &HomeData::received, this, [this] {
        initialize();
        m_freeEntrances = -1; // a menu begins without badges
        countFreeEntrances();
    });
    followFreeEntrances();
}

bool TournamentsPageController::sumsAreNew() const
{
    return the<Preferences>().get(sumsSeenKey, 0) == 0;
}

void TournamentsPageController::setRankingType(int type)
{
    m_selectedRankingType = TournamentRankingType(type);
    if (m_selectedRankingType == TournamentRankingType::SumScore) the<Preferences>().set(sumsSeenKey, 1);
    emit rankingTypeChanged();
    initialize();
}

void TournamentsPageController::initialize()
{
    const auto& manager = the<TournamentsManager>();
    auto all = manager.getTournamentPageBanners();
    std::ranges::stable_sort(all, {}, &TournamentController::prizeOrder);
    QList<int> shown;
    for (const TournamentController* it : all)
        if (it->data().rankingType == m_selectedRankingType && it->isInActiveStates() && manager.getAsset(*it))
            shown << it->data().id;
    for (int key : { TournamentsManager::prizeRoadAssetId, TournamentsManager::diceWorldAssetId }) {
        const TournamentController* it = manager.getTournamentControllerById(key);
        if (m_selectedRankingType == TournamentRankingType::SumScore && it && it->isRunning() && manager.getAsset(*it))
            shown << key;
    }
    if (std::exchange(m_tournaments, shown) != shown) emit tournamentsChanged();
}

/** Free entrances fall due and are used up, and tournaments begin and end, all while the menu stays open. */
Routine TournamentsPageController::followFreeEntrances()
{
    for (;;) {
        co_await seconds(1);
        countFreeEntrances();
    }
}

void TournamentsPageController::countFreeEntrances()
{
    const int count = int(std::ranges::count_if(m_tournaments, [this](int id) {
        return the<TournamentsManager>().getTournamentControllerById(id)->isRunning()
            && the<TournamentGames>().entranceOf(id).free;
    }));
    const int before = std::exchange(m_freeEntrances, count);
    if (count == before) return;
    auto& badges = the<MenuIndicatorsManager>();
    const int shown = badges.counts()[MenuIndicatorsManager::Events]; // what the player has looked at stays no news
    badges.addIndicateValue(MenuIndicatorsManager::Events, count > before ? count : std::min(count, shown), true);
}
