/*
 * Connects the dice world to the rest of the game: its scene, its kind of level, the cards of
 * running levels, the carousel banner, the leaderboard, the masters' looks and its part of the
 * home reply. Apart from the scene these are callbacks that look up their data when they are
 * called, so they show the season known by then. They hold the game by reference, and it has to
 * outlive them.
 */
#include "install_diceworld.h"

#include "content/content_bundle_manager.h"
#include "content/dice_master_card.h"
#include "data/database.h"
#include "dice_world.h"
#include "kit/loading.h"
#include "levels/level_games.h"
#include "link/reply_steps.h"
#include "master_level.h"
#include "menu/menu_banners_controller.h"
#include "tournaments/tournament_games.h"
#include "tournaments/tournaments_manager.h"

static std::vector<UserGameItem> cardsOfTheWorld(Game& game)
{
    std::vector<UserGameItem> cards;
    // Each running level gives one card, with the dice master in the opponent's place.
    for (const UserAIGame& level : game.the<UserGameData>().games().ai)
        cards.push_back(game.the<LevelGames>().cardOf(level, diceMasterCard(game, level.oppId)));
    return cards;
}

/** A world that has ended has none, so the carousel is built anew just once for that. */
static std::optional<CarouselBanner> bannerOfTheWorld(Game& game)
{
    const int id = game.the<Database>().get<DiceWorldSeason>().id, key = TournamentsManager::diceWorldAssetId;
    const TournamentController* world = game.the<TournamentsManager>().getTournamentControllerById(key);
    // Without a season, or with its tournament absent or not running, there is no banner at all.
    if (id <= 0 || !world || !world->isRunning()) return {};
    return CarouselBanner { "diceWorld", "Diceworld/DiceWorldBanner", { { "worldId", id }, { "tournamentId", key } } };
}

static ContentGroup mastersOfTheWorld(Game& game)
{
    auto& looks = game.the<DiceWorldMasters>().looks;
    // Emptied first, so that masters of an earlier season don't stay among the looks.
    looks.clear();
    ContentGroup group;
    for (const DiceWorldStageClass& stage : game.the<Database>().get<DiceWorldSeason>().stages) {
        const int id = stage.diceMasterId;
        // The id is copied because the loop has moved on when the look arrives; the map is held by
        // reference and has to stay in place. DiceWorld::layOut finds the look by the same id.
        group.assets.push_back({ QString::number(id), [&looks, id](const ContentAsset& look) { looks[id] = look; } });
    }
    return group;
}

void installDiceworld(Game& game)
{
    game.the<Loading>().addScene("DiceWorld", "Diceworld/DiceWorldScene");
    game.the<LevelGames>().addKind(
        GameType::AI, [&game](const auto& mode, const auto& map) { return MasterLevel::newFrom(game, mode, map); });
    game.the<RunningGames>().add(GameCardOrder::DiceMaster, [&game] { return cardsOfTheWorld(game); });
    game.the<MenuBannersController>().addKind("DiceWorld", [&game] { return bannerOfTheWorld(game); });
    // The number passed in is ignored: in place of a leaderboard the map opens.
    game.the<TournamentGames>().addLeaderboard(GameType::AI, [&game](int) { game.the<Loading>().loadScene("DiceWorld"); });
    game.the<ContentBundleManager>().add(2, [&game] { return mastersOfTheWorld(game); });
    game.the<HomeSteps>().add(16, "dice world", [&game](const ServerObjectMap& reply) {
        // The step's result is what setDiceWorld returns, unlike a step that reports success
        // whatever happens.
        return game.the<TournamentsManager>().setDiceWorld(reply.get<ServerObjectMap>("diceWorld"));
    });
}
