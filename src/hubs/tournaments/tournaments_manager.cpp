#include "tournaments_manager.h"

#include "content/content_bundle_manager.h"
#include "data/database.h"
#include "data/dice_world_season.h"
#include "data/localization.h"
#include "data/network_time.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/command.h"

#include <QLoggingCategory>

static constexpr char lastClickedTournamentIdKey[] = "LastClickedTournament";

Q_LOGGING_CATEGORY(tournamentsLog, "brisundal.tournaments", QtWarningMsg)

static const Command<> tournamentsDataCommand {
    { .handler = "TournamentsRequestHandler", .name = "TOUR_GetData", .underHandler = true, .test = ErrorTest::NoTest },
    [](Game& game, const ServerObjectMap& reply, const ServerObjectMap&) { game.the<TournamentsManager>().init(reply); },
};

static const Command<> tourLeaderboardCommand { {
    .handler = "TournamentsRequestHandler",
    .name = "TOUR_GetLeaderboard",
    .underHandler = true,
    .test = ErrorTest::ErrorPresent,
    .otherwise = Unexpected::Tell,
    .wait = Wait::Block,
} };

namespace {

struct FakePrizes {
    std::vector<LeaderboardRewardData> rows;

    template <class Fields> void fields(Fields& field) { field("rewards", asJson(rows)); }
};

}

void TournamentsManager::init(const ServerObjectMap& reply)
{
    if (!reply.has("new_tournaments")) return;
    m_controllers.clear();
    for (const TournamentListing& listing : readEach<TournamentListing>(reply, "new_tournaments"))
        setupTournament(listing);
    emit initialized();
    qCInfo(tournamentsLog, "[TournamentsManager] Initialized with %zu items.", m_controllers.size());
}

void TournamentsManager::setupTournament(const TournamentListing& listing)
{
    // Things are sent by post in one country only
    const bool sendsByPost = listing.leaderboard && listing.leaderboard->rewardManager.hasPhysicalReward;
    if (sendsByPost && !the<LocalizationManager>().isLocalAvailable()) return;

    auto controller = std::make_unique<TournamentController>(game(), listing);
    auto place = std::ranges::find(m_controllers, listing.tournament.id, [](const auto& it) { return it->data().id; });
    if (place != m_controllers.end()) place = m_controllers.erase(place);
    if (controller->data().state != TournamentState::Deleted) m_controllers.insert(place, std::move(controller));
}

bool TournamentsManager::setPrizeRoad(const ServerObjectMap& told)
{
    return setOldSystem(prizeRoadAssetId, TournamentType::PrizeRoad, "prize_road", {}, told);
}

bool TournamentsManager::setDiceWorld(const ServerObjectMap& told)
{
    const QString suffix = '_' + QString::number(the<Database>().get<DiceWorldSeason>().id);
    return setOldSystem(diceWorldAssetId, TournamentType::DiceWorld, "dice_world", suffix, told);
}

bool TournamentsManager::setOldSystem(
    int key, TournamentType type, const QString& pack, const QString& suffix, const ServerObjectMap& told)
{
    if (!read<bool>(told, "running").value_or(false)) return true;
    const auto kind = the<Database>().get<TournamentKinds>().getTournamentData(type);
    auto data = TournamentData::createOldSystemTournament(told);
    if (!kind || !data) return false;
    data->identifier = pack + suffix;
    data->pack = pack;
    data->gameDataId = kind->gameDataId;
    data->freeEntranceTime = kind->ticketGeneration;
    m_oldSystem[key] = std::make_unique<TournamentController>(game(), TournamentListing { *data, {}, 0 });
    return true;
}

void TournamentsManager::setFakeTournament(std::optional<int> gameDataId)
{
    m_oldSystem.erase(fakeTournamentId);
    if (!gameDataId) return;
    TournamentData data;
    data.identifier = data.pack = "fake_tournament";
    data.gameDataId = *gameDataId;
    data.deactiveTime = std::numeric_limits<qint64>::max(); // nobody else plays in it, so it is always just over
    const auto prizes = read<FakePrizes>(
        ServerObjectMap().put("rewards", the<ServerVariables>().getValue("fake_tournament_rewards", "[]")));
    if (!prizes) qCWarning(tournamentsLog, "fake_tournament_rewards can't be read");
    LeaderboardData leaderboard;
    leaderboard.rewardManager = LeaderboardRewardManager(prizes.value_or(FakePrizes()).rows);
    m_oldSystem[fakeTournamentId]
        = std::make_unique<TournamentController>(game(), TournamentListing { data, leaderboard, -1 });
}

void TournamentsManager::update(double)
{
    if (m_controllers.empty() && m_oldSystem.empty()) return;
    const qint64 now = the<NetworkTime>().now().toMSecsSinceEpoch();
    for (const auto& [key, controller] : m_oldSystem)
        if (controller->advance(now)) emit stateChanged(key, controller->data().state);
    for (size_t index = 0; index < m_controllers.size(); ++index) {
        if (!m_controllers[index]->advance(now)) continue;
        const TournamentData data = m_controllers[index]->data();
        qCInfo(tournamentsLog).noquote() << "[Tournament] '" + data.identifier + "'" << nameOf(data.state);
        emit stateChanged(data.id, data.state);
        if (data.state == TournamentState::Deleted) getTournamentsData();
    }
}

// ---- requests

void TournamentsManager::getTournamentsData()
{
    ask(game(), tournamentsDataCommand);
}

Outcome<std::optional<UserLeaderboardData>> TournamentsManager::tourLeaderboard(int tournamentId)
{
    Promise<std::optional<UserLeaderboardData>> result;
    auto outcome = result.outcome();
    askForLeaderboard(tournamentId, std::move(result));
    return outcome;
}

Routine TournamentsManager::askForLeaderboard(int tournamentId, Promise<std::optional<UserLeaderboardData>> result)
{
    const auto reply = co_await ask(game(), tourLeaderboardCommand, ServerObjectMap().put("tournamentId", tournamentId));
    const auto standings = reply ? UserLeaderboardData::newFrom(*reply, the<UserData>().userID()) : std::nullopt;
    result.complete(standings);
    if (reply && !standings) DialogMessage::show(game(), { .message = "no_answer", .title = "sorry" });
    if (!reply.refused() || reply.restarts || tournamentId == fakeTournamentId) co_return;
    co_await DialogMessage::show(game(), { .message = reasonOf(reply.error), .title = "sorry" })->answer();
    the<Loading>().loadScene("Loading");
}

QString TournamentsManager::reasonOf(const QString& error)
{
    return error == "tournament_is_not_running" ? "no_tournament" : "unexpected_error_occured";
}

// ---- look-ups

TournamentsManager::List TournamentsManager::where(const Test& test) const
{
    List found;
    for (const auto& controller : m_controllers)
        if (test(*controller)) found.push_back(controller.get());
    return found;
}

TournamentController* TournamentsManager::firstActive(const Test& test) const
{
    const List found = where([&test](const auto& it) { return it.isInActiveStates() && test(it); });
    return found.empty() ? nullptr : found.front();
}

TournamentsManager::List TournamentsManager::getAllControllers() const
{
    return where([](const auto&) { return true; });
}

TournamentController* TournamentsManager::getTournamentControllerById(std::optional<int> id) const
{
    if (!id) return nullptr;
    if (const auto old = m_oldSystem.find(*id); old != m_oldSystem.end()) return old->second.get();
    const List found = where([id](const auto& it) { return it.data().id == id; });
    return found.empty() ? nullptr : found.front();
}

TournamentController* TournamentsManager::getFirstActiveTournamentControllerByGameId(int gameDataId) const
{
    return firstActive([gameDataId](const auto& it) { return it.data().gameDataId == gameDataId; });
}

TournamentsManager::List TournamentsManager::getTournamentControllersByGameId(int gameDataId) const
{
    return where([gameDataId](const auto& it) { return it.data().gameDataId == gameDataId; });
}

TournamentController* TournamentsManager::activePremierLeagueTournamentController() const
{
    return firstActive([](const auto& it) { return it.gameType() == GameType::Normal; });
}

TournamentController* TournamentsManager::activeClanTournamentController() const
{
    return firstActive(&TournamentController::isClanTournament);
}

TournamentController* TournamentsManager::firstHotDuelTournamentController() const
{
    return firstActive([](const auto& it) { return it.gameType() == GameType::RealTime; });
}

// ---- what the menu shows

TournamentsManager::List TournamentsManager::getMenuBannerTournaments() const
{
    const size_t wanted = 3;
    const auto isForNewUsers = [](const auto* it) { return it->data().tournamentMode() == TournamentMode::newUser; };
    const auto isLastClicked = [id = lastClickedTournamentId()](const auto* it) { return it->data().id == id; };

    List list = where([](const auto& it) { return it.isRunning() && it.isPromotion(); });
    if (std::ranges::any_of(list, isForNewUsers)) {
        std::erase_if(list, std::not_fn(isForNewUsers));
    } else {
        std::erase_if(list, [&](const auto* it) { return !it->userLevelReached() && !isLastClicked(it); });
        List others = where([](const auto& it) { return it.isRunning() && !it.isPromotion(); });
        std::ranges::stable_sort(others, {}, &TournamentController::secondsLeftToFinish);
        for (TournamentController* other : others)
            if (list.size() < wanted) list.push_back(other);
    }
    std::ranges::stable_sort(list, {},
        [&](const auto* it) { return std::pair(!(it->isPromotion() && isLastClicked(it)), it->timeLeftToNextMilestone()); });
    return list;
}

TournamentsManager::List TournamentsManager::getPlayGameDialogTournaments() const
{
    List list = where([](const auto& it) { return it.isRunning() && it.isHottest() && it.userLevelReached(); });
    std::ranges::stable_sort(
        list, {}, [](const auto* it) { return std::pair(it->hottestOrder(), it->timeLeftToNextMilestone()); });
    return list;
}

TournamentsManager::List TournamentsManager::getTournamentPageBanners() const
{
    List list = where([](const auto& it) { return it.gameType() != GameType::SnakeAndLadder; });
    std::ranges::stable_sort(list, {}, [](const auto* it) {
        const bool locked = !it->userLevelReached();
        const int step = locked ? it->data().minLevel : int(it->data().state);
        return std::tuple(it->hottestOrder(), locked, step, it->timeLeftToNextMilestone());
    });
    return list;
}

void TournamentsManager::saveLastClickedTournamentId(int id)
{
    the<Preferences>().set(lastClickedTournamentIdKey, id);
}

int TournamentsManager::lastClickedTournamentId() const
{
    return the<Preferences>().get(lastClickedTournamentIdKey, 0);
}

void TournamentsManager::addContent()
{
    the<ContentBundleManager>().add(3, [this] {
        m_assets.clear();
        QStringList keys { "tournament_pack_prize_road", "tournament_pack_dice_world" };
        for (const auto& it : m_controllers)
            if (it->availableInNearFuture() && it->gameType() != GameType::SnakeAndLadder) keys << it->assetKey();
        if (const auto fake = m_oldSystem.find(fakeTournamentId); fake != m_oldSystem.end())
            keys << fake->second->assetKey();
        keys.removeDuplicates();
        keys.removeAll(QString());
        ContentGroup packs;
        for (const QString& key : keys)
            packs.assets.push_back({ key, [this, key](const ContentAsset& pack) { m_assets[key] = pack; } });
        return packs;
    });
}

const ContentAsset* TournamentsManager::getAsset(const TournamentController& tournament) const
{
    const auto pack = m_assets.find(tournament.assetKey());
    if (pack != m_assets.end()) return &pack->second;
    qCInfo(tournamentsLog).noquote() << "Couldn't Get Asset for Tournament with name:" << tournament.data().identifier
                                     << "and id:" << tournament.data().id;
    return nullptr;
}

const ContentAsset* TournamentsManager::getNewUserTournamentAsset(NewUserTournamentType medal) const
{
    for (const auto& it : m_controllers)
        if (it->data().newUserTournamentType() == medal) return getAsset(*it);
    return nullptr;
}
