#include "physical_requests.h"

static Outcome<Answer<>> askLadder(
    Game& game, const char* name, const char* errorPrefix, bool pays, const ServerObjectMap& keys)
{
    const Command<> command { {
        .handler = "PhysicalTournamentHandler",
        .name = name,
        .test = ErrorTest::ErrorPresent,
        .errorPrefix = errorPrefix,
        .pays = pays,
    } };
    return ask(game, command, keys);
}

Outcome<Answer<>> phtRestartRound(Game& game, int physicalGameId)
{
    const auto keys = ServerObjectMap().put("physical_game_id", physicalGameId);
    return askLadder(game, "PHT_RestartRound", "pht_restart_round_error:", true, keys);
}

Outcome<Answer<>> phtExtraRoll(Game& game, int physicalGameId)
{
    const auto keys = ServerObjectMap().put("physical_game_id", physicalGameId);
    return askLadder(game, "PHT_ExtraRoll", "pht_extra_roll_error:", true, keys);
}

Outcome<Answer<>> phtRoundPlayed(Game& game, int ruleIndex, int score, const QString& roll, int achievedGoalScore)
{
    auto keys = ServerObjectMap().put("index", ruleIndex).put("score", score).put("roll", roll);
    keys.put("achieved_goal_score", achievedGoalScore);
    return askLadder(game, "PHT_RoundPlayed", "pht_round_played_error:", true, keys);
}

Outcome<Answer<>> phtSyncRoundData(Game& game, const ServerObjectMap& roundData)
{
    const auto keys = ServerObjectMap().put("round_data", roundData);
    return askLadder(game, "PHT_SyncRoundData", "pht_sync_round_data_error:", false, keys);
}
