#include "tournament_menu.h"

#include "data/icons.h"
#include "data/localization.h"
#include "data/user_game_data.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "menu/menu_banners_controller.h"
#include "menu/menu_ui_manager.h"
#include "tournament_games.h"
#include "tournaments_manager.h"

static QString bannerKeyOf(int tournamentId)
{
    return "tournament_" + QString::number(tournamentId);
}

void TournamentMenu::joinMenu()
{
    the<MenuCarousel>().add(10, [this] { return banners(); });
    const auto refresh = [this] {
        if (the<Loading>().sceneName() == "Menu") the<MenuCarousel>().refresh(); // else when the menu opens
    };
    connect(&the<TournamentsManager>(), &TournamentsManager::initialized, this, refresh);
    connect(&the<TournamentsManager>(), &TournamentsManager::stateChanged, this, refresh);
    connect(&the<Loading>(), &Loading::curtainOpened, this, &TournamentMenu::restorePosition);
    connect(&the<Loading>(), &Loading::sceneChanged, this, &TournamentMenu::rememberPosition);
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] { m_locked.clear(); });
    connect(&the<MenuUIManager>(), &MenuUIManager::tabChanged, this, [this] { offerNewTournaments(); });

    auto& games = the<RunningGames>();
    games.add(GameCardOrder::Ladder, [this] { return cards(GameType::Physical, false); });
    games.add(GameCardOrder::DeckGrid, [this] { return cards(GameType::DeckGrid, false); });
    games.add(GameCardOrder::ClanLadder, [this] { return cards(GameType::Physical, true); });
    games.add(GameCardOrder::ClanDeckGrid, [this] { return cards(GameType::DeckGrid, true); });
}

// ---- the carousel

std::vector<CarouselBanner> TournamentMenu::banners() const
{
    const auto& manager = the<TournamentsManager>();
    auto tournaments = manager.getMenuBannerTournaments();
    std::ranges::stable_sort(
        tournaments, {}, [](const auto* it) { return std::pair(it->data().rankingType, it->prizeOrder()); });

    const bool hasRoomForFeatures = tournaments.size() <= 1; // whether or not they have a banner
    std::erase_if(tournaments, [&](const TournamentController* it) {
        const auto record = the<MenuBannersController>().recordOfGame(it->data().gameDataId);
        return !record || record->active != 1 || !it->hasLeaderboard() || !manager.getAsset(*it);
    });

    std::vector<CarouselBanner> banners;
    for (const TournamentController* tournament : tournaments) {
        const int id = tournament->data().id;
        const QString featureType = "newUserTournament" + nameOf(tournament->data().newUserTournamentType());
        banners.push_back({ bannerKeyOf(id), "Tournaments/TournamentMenuBanner",
            { { "tournamentId", id }, { "featureType", featureType } } });
    }
    if (hasRoomForFeatures) std::ranges::move(the<MenuBannersController>().featureBanners(), std::back_inserter(banners));
    return banners;
}

std::optional<int> TournamentMenu::moveToNewUserTournamentBanner(NewUserTournamentType medal)
{
    if (medal == NewUserTournamentType::none) return {};
    for (const TournamentController* it : the<TournamentsManager>().getAllControllers()) {
        const int id = it->data().id;
        if (it->data().newUserTournamentType() == medal && the<MenuCarousel>().moveTo(bannerKeyOf(id))) return id;
    }
    return {};
}

void TournamentMenu::lock(NewUserTournamentType medal)
{
    m_locked.insert(medal);
    emit locksChanged();
}

void TournamentMenu::unLock(NewUserTournamentType medal)
{
    if (m_locked.erase(medal)) emit locksChanged();
}

void TournamentMenu::restorePosition()
{
    m_inMenu = the<Loading>().sceneName() == "Menu";
    if (!m_inMenu) return;
    const int last = the<TournamentsManager>().lastClickedTournamentId();
    if (!the<UserGameData>().unfinishedGame(last) || !the<MenuCarousel>().moveTo(bannerKeyOf(last)))
        the<MenuCarousel>().select(0);
}

void TournamentMenu::rememberPosition()
{
    // Who leaves for a tournament's game has that one in mind, wherever the carousel has turned meanwhile
    if (!std::exchange(m_inMenu, false) || the<TournamentGames>().currentTournamentId) return;
    for (const TournamentController* tournament : the<TournamentsManager>().getAllControllers())
        if (bannerKeyOf(tournament->data().id) == the<MenuCarousel>().selectedKey())
            the<TournamentsManager>().saveLastClickedTournamentId(tournament->data().id);
}

// ---- unfinished games

/** What stands for the rivals: a cup for new players goes by its medal, others by their kind. */
PlayerCard TournamentMenu::opponentIn(const TournamentController& tournament) const
{
    const auto& texts = the<LocalizationManager>();
    const auto medal = tournament.data().newUserTournamentType();
    if (medal != NewUserTournamentType::none)
        return { .name = texts.getValue("feature_newUserTournament" + nameOf(medal) + "_title"),
            .picture = QString("cup_%1").arg(int(medal) + 1) };
    const QString kind = tournament.isClanTournament() ? "Clan" : nameOf(tournament.gameType());
    return { .name = texts.getValue(tournament.title()), .picture = getIcon(kind + "TournamentAvatar") };
}

std::vector<UserGameItem> TournamentMenu::cards(GameType type, bool ofClans)
{
    const UserGames& games = the<UserGameData>().games();
    std::vector<UserGameItem> cards;
    for (const CurrentUserTournamentGameData& unfinished : type == GameType::Physical ? games.physical : games.deckGrid) {
        const auto* tournament = the<TournamentsManager>().getTournamentControllerById(unfinished.tournamentId);
        if (!tournament || tournament->isClanTournament() != ofClans) continue;
        const int id = *unfinished.tournamentId;
        const QString& label = tournament->data().label;
        cards.push_back({
            .id = id,
            .opponent = opponentIn(*tournament),
            .kind = the<LocalizationManager>().tryGetValue(label).value_or("").isEmpty() ? QString() : label,
            .lastMove = unfinished.lastMove(),
            .open = [this, id] { the<TournamentGames>().openTournamentLeaderBoard(id); },
        });
    }
    return cards;
}

Routine TournamentMenu::offerNewTournaments()
{
    const auto& dialogs = the<DialogManager>();
    if (!m_inMenu || dialogs.hasAny() || dialogs.isBusy()) co_return;
    if (!std::exchange(the<TournamentsManager>().reloadTournaments, false)) co_return;
    const auto* question = DialogMessage::show(
        game(), { .message = "new_tournaments_available", .buttons = { "no", "yes" }, .title = "new_tournaments_header" });
    if (co_await question->answer() == 1) the<Loading>().loadScene("Loading");
}
