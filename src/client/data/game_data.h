#pragma once

#include "reward_data.h"
#include "wire/fields.h"
#include "wire/names.h"

/**
 * The kinds of match. Each goes by several names, the folder's also on the server:
 *
 * GameType        to players        folder     on the wire: handler, commands, key in replies    to analytics
 * Normal          Online game       online     GameActions, NORMAL_…, normal_games               PremierLeague, Game
 * RealTime        Live duel         duel       RealtimeGame, realtimeGameTables                  HotDuel, Realtime
 * AI              Dice World        diceworld  Tournament, tournament_games                      DiceWorld
 * Threshold       Prize Road        road       Tournament, tournament_games                      PrizeRoad
 * Physical        Prize Ladder      ladder     PhysicalTournamentHandler, PHT_…, physical_games  PrizeLadder
 * DeckGrid        Card Grid         deckgrid   DeckGridGameHandler, DECK_…, deck_grid_games      PrizeWindow, Solitaire
 * SnakeAndLadder  Snakes & Ladders  board      SnakeAndLadder, snake_and_ladder                  SnakeAndLadder, LiveEvents
 *
 * As `TournamentType`, AI is DiceWorld, Threshold is PrizeRoad, and an online game None. The levels of those two share
 * `hubs/levels`. A clan's tournament is no kind of its own: it is a ladder or a card grid whose identifier says "Clan".
 * What players do on a ladder's ranking is reported as RewardLeaderBoard.
 */
enum class GameType { Normal, RealTime, AI, Threshold, Physical, DeckGrid, SnakeAndLadder, None };

/** What a match is played for and what its helps cost. Tournaments, tables and free games refer to one by its id. */
struct GameData {
    int id = -1;
    GameType gameType = GameType::Normal;
    QString identifier; ///< also the key of its name
    int extraRollPrice = 0; ///< gems
    int restartRoundPrice = 0; ///< gems
    ServerObjectArray winnerReward;

    std::vector<RewardData> winnerRewards() const { return RewardData::initRewards(winnerReward); }

    template <class Fields> void fields(Fields& field)
    {
        QString type = nameOf(gameType);
        field(required("id"), id);
        field(required("game_type"), type);
        gameType = fromName<GameType>(type).value_or(GameType::Normal);
        field(required("identifier"), identifier);
        field("extra_roll_price", extraRollPrice);
        field("restart_round_price", restartRoundPrice);
        field("winner_reward", asJson(winnerReward));
    }
};

/** The catalogue of all games. */
struct GameDataManager {
    std::vector<GameData> gameDatas;

    std::optional<GameData> get(int id) const;
    std::optional<GameData> get(const QString& identifier) const;

    template <class Fields> void fields(Fields& field) { field(required("game_data"), goodOnes(gameDatas)); }
};
