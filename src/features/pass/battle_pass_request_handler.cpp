/*
 * Sends the battle pass requests to the server and books what their replies change. Each command
 * joins the shared terms with, for some, a function that hands part of the reply to the
 * `BattlePassManager`. The methods fill in the keys and return the outcome, so the caller waits
 * for it and decides what to show. An outcome that brought nothing usable can go to `explain`.
 */
#include "battle_pass_request_handler.h"

#include "battle_pass_manager.h"
#include "kit/dialog_message.h"
#include "pass_log.h"

// `pays` sets two terms: a command that pays also waits under the indicator, while the two that
// only read run without one.
static CommandTerms passTerms(const QString& name, bool pays)
{
    return {
        .handler = "BattlePass",
        .name = name,
        .underHandler = true,
        .test = ErrorTest::ErrorPresent,
        .otherwise = Unexpected::Tell,
        .wait = pays ? Wait::Indicator : Wait::None,
        .pays = pays,
    };
}

// A reply without `user_battle_pass` leaves the manager's progress as it was.
static void bookPassProgress(Game& game, const ServerObjectMap& reply, const ServerObjectMap&)
{
    if (const auto user = read<UserBattlePass>(reply, "user_battle_pass"))
        game.the<BattlePassManager>().initializeUserData(*user);
}

static void bookSpinTime(Game& game, const SpunLuckyWheel& spun, const ServerObjectMap&)
{
    game.the<BattlePassManager>().setLastSpinTime(spun.lastSpin);
}

static const Command<> getBattlePassCommand { passTerms("GetBattlePass", false) };
static const Command<> getUserBattlePassCommand { passTerms("GetUserBattlePass", false), bookPassProgress };
static const Command<ClaimedTierReward> claimTierRewardCommand { passTerms("ClaimTierReward", true) };
static const Command<SpunLuckyWheel> spinLuckyWheelCommand { passTerms("SpinLuckyWheel", true), bookSpinTime };
// Named like a query, but it has the terms of a paying command, and its reply can bring new
// progress.
static const Command<> getUnclaimedRewardsCommand { passTerms("GetUnclaimedRewards", true), bookPassProgress };

Outcome<Answer<>> BattlePassRequestHandler::getBattlePass()
{
    return ask(m_game, getBattlePassCommand);
}

Outcome<Answer<>> BattlePassRequestHandler::getUserBattlePass()
{
    return ask(m_game, getUserBattlePassCommand);
}

Outcome<Answer<ClaimedTierReward>> BattlePassRequestHandler::claimTierReward(int tierId, bool isPremium)
{
    return ask(m_game, claimTierRewardCommand, ServerObjectMap().put("tierId", tierId).put("isPremium", isPremium));
}

Outcome<Answer<SpunLuckyWheel>> BattlePassRequestHandler::spinLuckyWheel(int wheelId)
{
    return ask(m_game, spinLuckyWheelCommand, ServerObjectMap().put("wheelId", wheelId));
}

Outcome<Answer<>> BattlePassRequestHandler::claimAllRewards(int battlePassId)
{
    return ask(m_game, getUnclaimedRewardsCommand, ServerObjectMap().put("battlePassId", battlePassId));
}

void BattlePassRequestHandler::explain(const RequestEnd& failure)
{
    // These two ends return before the log line as well, so only the other failures are logged and
    // shown.
    if (failure.lost() || failure.restarts) return;
    qCInfo(passLog) << "refused:" << failure.error;
    DialogMessage::show(m_game, { .message = "unexpected_error_occured", .title = "attention" });
}
