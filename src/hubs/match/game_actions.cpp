#include "game_actions.h"

#include "data/profile_cache.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "link/service.h"
#include "link/user_request_handler.h"

static RoundPlayed readEnd(const ServerObjectMap& reply)
{
    return { .finished = true,
        .score = reply.get<qint32>("score"),
        .opponentScore = reply.get<qint32>("opp_score"),
        .result = reply.get<QString>("result"),
        .rewards = RewardData::initRewards(reply.get<ServerObjectArray>("rewards")) };
}

GameActions::GameActions(Game& game)
    : Component(game)
{
    on("NORMAL_FindMatch", "find_match_error:", [this](const Reply& reply) {
        report("Game:Normal:Started");
        receiveGame(reply, true);
    });
    on("NORMAL_ResumeGame", "resume_game_error:", [this](const Reply& reply) { receiveGame(reply, false); });
    on("NORMAL_FinishGame", "finish_game_error:", [this](const Reply& reply) { emit roundPlayed(readEnd(reply)); });
    on("NORMAL_ExpiredView", "expired_view_error:", [this](const Reply& reply) { emit expiredViewed(readEnd(reply)); });
    on("NORMAL_RejectChallenge", "reject_challenge_error:", [this](const Reply&) {
        report("Game:Challenge:Rejected");
        the<UserRequestHandler>().getUserActiveGames();
    });

    auto& service = the<Service>();
    service.on("NORMAL_Challenge", [this](const Reply& reply) { receiveChallenge(reply); });
    service.on("PlayRound", [this](const Reply& reply) { receivePlay(reply); });
    for (const QString command : { "RollDice", "ExtraRollDice", "ResetRound" })
        service.on(command, [this, command](const Reply& reply) { receiveRound(command, reply); });
}

void GameActions::on(const QString& command, const QString& errorPrefix, const std::function<void(const Reply&)>& accepted)
{
    the<Service>().on(command, [=, this](const Reply& reply) {
        const QString error = Service::errorOf(reply);
        if (error.isEmpty())
            accepted(reply);
        else
            the<Service>().unexpectedError(errorPrefix, error);
    });
}

void GameActions::send(const QString& command, const ServerObjectMap& request)
{
    the<Service>().send("GameActions", command, request);
}

/** Some commands say who asks. */
ServerObjectMap GameActions::request() const
{
    return ServerObjectMap().put("user_id", the<UserData>().userID());
}

void GameActions::report(const QString& event)
{
    the<Analytics>().desingEvent(event);
}

// ---- into a match

void GameActions::findMatch()
{
    m_awaited = newGame;
    send("NORMAL_FindMatch", request().put("paid_with_ad", false));
}

void GameActions::resumeGame(int id)
{
    m_awaited = id;
    send("NORMAL_ResumeGame", request().put("id", id));
}

void GameActions::receiveGame(const Reply& reply, bool isNew)
{
    const auto detail = reply.get<ServerObjectMap>("gameDetail");
    const auto record = detail.get<ServerObjectMap>("game").record();
    const auto game = UserNormalGame::newFrom(this->game(), record);
    if (!game) return the<Service>().unexpectedError("game_detail_error:", record.error());
    if (m_awaited != (isNew ? newGame : game->id)) return; // the player has gone elsewhere meanwhile
    UserProfileData opponent;
    opponent.id = game->opponentId;
    if (detail.has("opponent")) {
        opponent = read<UserProfileData>(detail.get<ServerObjectMap>("opponent")).value_or(opponent);
        the<ProfileCache>().cacheUser(opponent);
    }
    emit gameReceived(*game, opponent);
}

void GameActions::challenge(int friendId)
{
    if (!the<UserData>().challengeEnabled()) {
        DialogMessage::show(game(), { .message = "your_challenge_disabled", .title = "attention" });
        return;
    }
    the<Service>().blockInputUntil("NORMAL_Challenge");
    send("NORMAL_Challenge", request().put("friend_id", friendId));
}

void GameActions::receiveChallenge(const Reply& reply)
{
    const QString error = Service::errorOf(reply);
    if (error.isEmpty()) {
        report("Game:Challenge:Requested");
        emit challengeCreated(reply.get<qint32>("userGameID"));
        return;
    }
    const bool isUsual
        = error == "challenge_found" || error == "user_challenge_disabled" || error == "user_challenge_blocked";
    if (!isUsual) return the<Service>().unexpectedError("challenge_friend_error:", error);
    DialogMessage::show(game(), { .message = error == "challenge_found" ? "same_challenge" : error, .title = "attention" });
}

// ---- in a match

void GameActions::rollDice(int gameId, int heldDice)
{
    send("RollDice", ServerObjectMap().put("user_game_id", gameId).put("held_dice_mask", heldDice));
}

void GameActions::extraRollDice(int gameId, int heldDice)
{
    send("ExtraRollDice", ServerObjectMap().put("user_game_id", gameId).put("held_dice_mask", heldDice));
}

void GameActions::resetRound(int gameId)
{
    send("ResetRound", ServerObjectMap().put("user_game_id", gameId));
}

/** These replies have an error only when something went wrong. */
void GameActions::receiveRound(const QString& command, const Reply& reply)
{
    const auto record = reply.get<ServerObjectMap>("round").record();
    const auto round = Round::newFrom(record);
    const bool isWhole = round && (round->hasDice() || command == "ResetRound");
    if (!reply.has("error") && isWhole) {
        emit roundReceived(*round);
        return;
    }
    const QString error = reply.has("error") ? reply.get<QString>("error") : record.error();
    the<Analytics>().errorEvent(Severity::error, command + "_error:" + error);
    emit rollRefused(error);
}

void GameActions::playRound(int gameId, int ruleIndex, int score)
{
    the<Service>().blockInputUntil("PlayRound");
    send("PlayRound", ServerObjectMap().put("user_game_id", gameId).put("rule_index", ruleIndex).put("score", score));
}

void GameActions::receivePlay(const Reply& reply)
{
    const QString error = reply.has("error") ? Service::errorOf(reply) : QString();
    if (!error.isEmpty()) {
        the<Analytics>().errorEvent(Severity::error, "play_round_error:" + error);
        emit playRefused();
        return;
    }
    RoundPlayed played;
    if (reply.get<bool>("finished")) played = readEnd(reply);
    played.nextRound = Round::newFrom(reply.get<ServerObjectMap>("next_round"));
    emit roundPlayed(played);
}

void GameActions::finishGame(int id)
{
    send("NORMAL_FinishGame", request().put("id", id));
}

void GameActions::viewExpired(int id)
{
    send("NORMAL_ExpiredView", request().put("id", id));
}
