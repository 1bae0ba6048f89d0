/*
 * Turns taps on tiers into claims and leads the player out of a season that has ended. A tap goes
 * through tapItem to claimTier, which waits for the server's answer before the item is marked as
 * claimed in BattlePassManager. When the manager emits battlePassFinished, endSeason closes the
 * pass views, tells the player and asks what was left unclaimed. Such prizes rest in m_leftOut
 * until showLeftOutPrizes takes them out for the dialog, whose button leads to claimLeftOutPrizes.
 */
#include "battle_pass_claims.h"

#include "battle_pass_dialogs.h"
#include "battle_pass_manager.h"
#include "battle_pass_panel.h"
#include "battle_pass_request_handler.h"
#include "chests/chests.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "link/home_data.h"
#include "lucky_wheel_panel.h"
#include "menu/arrival_steps.h"
#include "menu/menu_ui_manager.h"

BattlePassClaims::BattlePassClaims(Game& game)
    : Component(game)
{
    connect(&the<BattlePassManager>(), &BattlePassManager::battlePassFinished, this, [this] {
        // A repeated signal leaves a sequence under way alone, so the message doesn't come twice.
        if (!m_ending.running()) m_ending = endSeason();
    });
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] { // the next home data tell of the prizes again
        m_ending.stop();
        m_leftOut.reset();
    });
}

// ---- tiers

void BattlePassClaims::tapItem(int tierIndex, bool premium)
{
    const auto& pass = the<BattlePassManager>();
    if (tierIndex < 0 || tierIndex >= pass.battlePassData().tierCount()) return;
    const BattlePassItemData& item = pass.battlePassData().tiers[size_t(tierIndex)].item(premium);
    if (!item.waits()) return;
    // The free item needs only an open tier, the premium one the premium pass as well. On an open
    // tier without premium, a tap on a premium chest therefore falls through to its odds.
    if (pass.isUnlocked(tierIndex) && (!premium || pass.hasPremium()))
        claimTier(tierIndex, premium);
    else if (item.isOneChest())
        BattlepassChestInfo::show(game(), item.rewards.front().id);
}

Routine BattlePassClaims::claimTier(int tierIndex, bool premium)
{
    auto& pass = the<BattlePassManager>();
    const BattlePassData season = pass.battlePassData(); // the next one may come meanwhile
    const auto claimed
        = co_await the<BattlePassRequestHandler>().claimTierReward(season.tiers[size_t(tierIndex)].id, premium);
    if (!claimed) co_return the<BattlePassRequestHandler>().explain(claimed);
    // The tier named in the answer, not the index tapped, picks the rewards. An id that the season
    // lacks ends the claim with nothing shown.
    const int index = season.indexOf(claimed->tierId);
    if (index < 0) co_return;

    the<Analytics>().desingEvent(
        QString("BattlePass:Buttons:ClaimReward:%1:Tier-%2").arg(claimed->isPremium ? "Premium" : "Free").arg(index));
    // The manager looks the id up in the season it holds now. If that one has no such tier nothing
    // is marked, yet the rewards below still come from the copy.
    pass.claimReward(claimed->tierId, claimed->isPremium);

    const BattlePassItemData& item = season.tiers[size_t(index)].item(claimed->isPremium);
    const std::vector<ResourceChange> rewards = toChanges(game(), item.rewards);
    // Only a lone chest is credited here and opened at once; a chest beside other rewards goes
    // through the reward dialog.
    if (item.isOneChest()) {
        the<UserResourceManager>().applyResourceList(rewards);
        the<Chests>().open(item.rewards.front().id);
        the<Analytics>().sinkEvent(Currency::chest, 1, ResourceSource::Reward, "All");
    } else {
        DialogShowReward::show(game(),
            { .rewards = rewards,
                .source = ResourceSource::BattlePass,
                .sourceId = QString("tier-%1").arg(claimed->tierId),
                .before = RewardContent::Collected });
    }
}

// ---- the end of a season

ConditionWait BattlePassClaims::untilFreeAtHome()
{
    return until(
        [this] { return the<MenuUIManager>().currentTab() == MenuUIManager::Home && the<ArrivalSteps>().isFree(); });
}

Routine BattlePassClaims::endSeason()
{
    auto& dialogs = the<DialogManager>();
    // The wheel is closed next, so a spin must first have shown its prize.
    co_await until([this] { return !the<BattlePassManager>().luckyWheelIsSpinning; });
    if (auto* wheel = dialogs.opened<LuckyWheelPanel>()) wheel->close();
    if (auto* panel = dialogs.opened<BattlePassPanel>()) panel->close();

    co_await untilFreeAtHome();
    co_await DialogMessage::show(game(), { .message = "battle_pass_finished", .picture = "pass_emblem" })->answer();
    co_await seconds(3);
    const auto told = co_await the<BattlePassRequestHandler>().getUserBattlePass();
    // The player may have left the home tab during the pause and the request, so the wait is
    // repeated.
    co_await untilFreeAtHome();
    if (!told->has("user_battle_pass")) keepLeftOutPrizes(*told); // with progress it tells of a season that runs
    the<HomeData>().request(); // for the next season
}

void BattlePassClaims::keepLeftOutPrizes(const ServerObjectMap& reply)
{
    // While the dialog is open the player already has prizes to collect there; keeping the reply's
    // would bring them up again afterwards.
    const bool isOpen = the<DialogManager>().opened<BattlePassLeftOutPrizesDialog>();
    if (isOpen || !reply.has("user_battle_pass_rewards")) return;
    m_leftOut = LeftOutPrizes::in(reply);
    if (m_leftOut) the<ArrivalSteps>().runAgain();
}

Routine BattlePassClaims::showLeftOutPrizes()
{
    // The exchange empties m_leftOut before the dialog opens, so a second run shows nothing.
    if (const auto prizes = std::exchange(m_leftOut, {})) BattlePassLeftOutPrizesDialog::show(game(), *prizes);
    co_return;
}

/** When it fails they stay with the server, and come again with the next home data. */
Routine BattlePassClaims::claimLeftOutPrizes(LeftOutPrizes prizes)
{
    const auto claimed = co_await the<BattlePassRequestHandler>().claimAllRewards(prizes.battlePassId);
    // The dialog closes whether or not the claim succeeded. The rewards below come from the
    // routine's own copy and don't depend on it.
    if (auto* dialog = the<DialogManager>().opened<BattlePassLeftOutPrizesDialog>()) dialog->close();
    if (!claimed) co_return the<BattlePassRequestHandler>().explain(claimed);
    DialogShowReward::show(game(),
        { .rewards = toChanges(game(), prizes.rewards),
            .source = ResourceSource::BattlePass,
            .sourceId = "LeftOutPrizes",
            .before = RewardContent::Collected });
}
