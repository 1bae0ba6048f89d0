#include "install_road.h"

#include "data/database.h"
#include "data/icons.h"
#include "data/localization.h"
#include "data/prize_road.h"
#include "kit/loading.h"
#include "levels/level_games.h"
#include "link/reply_steps.h"
#include "match/board_modifiers.h"
#include "menu/running_games.h"
#include "tournaments/tournament_games.h"
#include "tournaments/tournaments_manager.h"

namespace {

/** A level against a score. */
class TargetLevel : public LevelGame {
public:
    TargetLevel(Game& game, const LevelMode& mode, const UserThresholdGame& record, const PrizeRoadLevelData& level)
        : LevelGame(game, mode, record, level.gameBoard)
    {
        const ModifiedSheet nobodys(level.gameBoard, {}, {});
        traits.standIn = { PlayerCard::prizeRoad(game), level.score };
        traits.namesRules = true;
        const int place = level.level - 1;
        traits.leavingCosts = the<Database>().get<PrizeRoad>().getLastCheckpointPrizeRoad(place) < place;
        if (traits.leavingCosts) traits.consolation = "road_lost";
        opponent.diceCover = -1;
        opponentSheet = std::make_shared<ModifiedSheet>(nobodys);
        the<BoardModifiers>().showOpponent(nobodys);
    }

protected:
    bool hasRematch() const override { return true; }
};

}

static std::shared_ptr<LevelGame> targetLevel(Game& game, const LevelMode& mode, const ServerObjectMap& map)
{
    const auto record = read<UserThresholdGame>(map);
    const auto level = record ? game.the<Database>().get<PrizeRoad>().getPrizeRoadItem(record->level) : std::nullopt;
    return level ? std::make_shared<TargetLevel>(game, mode, *record, *level) : nullptr;
}

static std::vector<UserGameItem> cardsOfTheRoad(Game& game)
{
    std::vector<UserGameItem> cards;
    const PlayerCard road { .name = game.the<LocalizationManager>().getValue("PrizeRoad"),
        .picture = getIcon("PrizeRoadAvatar") };
    for (const UserThresholdGame& level : game.the<UserGameData>().games().threshold)
        cards.push_back(game.the<LevelGames>().cardOf(level, road));
    return cards;
}

void installRoad(Game& game)
{
    game.the<Loading>().addScene("PrizeRoad", "Road/RoadScene");
    game.the<LevelGames>().addKind(
        GameType::Threshold, [&game](const auto& mode, const auto& map) { return targetLevel(game, mode, map); });
    game.the<RunningGames>().add(GameCardOrder::TargetScore, [&game] { return cardsOfTheRoad(game); });
    game.the<TournamentGames>().addLeaderboard(
        GameType::Threshold, [&game](int) { game.the<Loading>().loadScene("PrizeRoad"); });
    game.the<HomeSteps>().add(17, "prize road", [&game](const ServerObjectMap& reply) {
        return game.the<TournamentsManager>().setPrizeRoad(reply.get<ServerObjectMap>("prizeRoad"));
    });
}
