#pragma once

#include "reward_data.h"
#include "wire/fields.h"
#include "wire/names.h"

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
