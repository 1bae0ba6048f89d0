#include "online_requests.h"

static CommandTerms turnTerms(const QString& name, const QString& errorPrefix)
{
    return { .handler = "GameActions", .name = name, .errorPrefix = errorPrefix, .sendsUserId = true, .pays = true };
}

static const Command<> extraRoll { turnTerms("NORMAL_ExtraRoll", "extra_roll_error:") };
static const Command<> restartRound { turnTerms("NORMAL_RestartRound", "restart_round_error:") };
static const Command<> roundPlayed { turnTerms("NORMAL_RoundPlayed", "online_round_played_error:") };
static const Command<> syncRoundData {
    { .handler = "GameActions", .name = "NORMAL_SyncRoundData", .test = ErrorTest::NoTest, .sendsUserId = true },
};

Outcome<Answer<>> normalExtraRoll(Game& game, int gameId)
{
    return ask(game, extraRoll, ServerObjectMap().put("id", gameId));
}

Outcome<Answer<>> normalRestartRound(Game& game, int gameId)
{
    return ask(game, restartRound, ServerObjectMap().put("id", gameId));
}

Outcome<Answer<>> normalRoundPlayed(Game& game, int gameId, int ruleIndex, int score, const QString& roll)
{
    auto keys = ServerObjectMap().put("user_game_id", gameId).put("index", ruleIndex);
    return ask(game, roundPlayed, keys.put("score", score).put("roll", roll));
}

Outcome<Answer<>> normalSyncRoundData(Game& game, int gameId, const ServerObjectMap& roundData)
{
    return ask(game, syncRoundData, ServerObjectMap().put("round_data", roundData).put("user_game_id", gameId));
}
