/*
 * Turns the state of the season into the few values that the menu bar and the shop row show, and
 * handles the taps on both. Signals from the pass, the home data, the player's level and the
 * journey gates lead to `updateState`, which reads the manager afresh and emits `changed` once at
 * its end. `onClick` asks the manager rather than these values, so a tap doesn't depend on an
 * update that is still queued.
 */
#include "menu_battle_pass.h"

#include "battle_pass_dialogs.h"
#include "battle_pass_manager.h"
#include "battle_pass_panel.h"
#include "data/localization.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "link/home_data.h"
#include "menu/journey_gates.h"
#include "purchases/shop.h"

MenuBattlePass::MenuBattlePass(Game& game)
    : Component(game)
{
    // A home reply brings the season, the progress and the clock one after the other: only all of them make a state
    connect(&the<BattlePassManager>(), &BattlePassManager::battlePassDataUpdated, this, &MenuBattlePass::updateState,
        Qt::QueuedConnection);
    connect(&the<HomeData>(), &HomeData::received, this, &MenuBattlePass::updateState);
    connect(&the<UserData>(), &UserData::levelChanged, this, &MenuBattlePass::updateState, Qt::QueuedConnection);
    connect(&the<JourneyGates>(), &JourneyGates::changed, this, &MenuBattlePass::updateState);
}

void MenuBattlePass::updateState()
{
    const auto& pass = the<BattlePassManager>();
    const BattlePassData& season = pass.battlePassData();
    m_running = pass.hasBattlePass() && the<JourneyGates>().complete;
    // Only the price is cleared up front. Without a running pass the other values keep what they
    // last held, so `running` has to be looked at first.
    m_price = 0;
    if (m_running) {
        reportTier();
        m_endTime = season.battlePassEndTime();
        m_unclaimed = pass.unclaimedTierCounts();
        // Claims go before the wheel: with 2 unclaimed tiers the call is to claim, and the wheel
        // doesn't show even if it was reached.
        m_showsWheel = m_unclaimed == 0 && pass.playerReachedLuckyWheel();
        // With premium the call waits until a spin is possible; without it, having reached the
        // wheel is enough.
        const bool callsToWheel = pass.hasPremium() ? pass.canSpinLuckyWheel() : m_showsWheel;
        m_call = m_unclaimed > 0 ? "battle_pass_claim" : callsToWheel ? "spin_wheel" : "";
        // `playerLevel` is the index of the next tier, so the final tier has to be ruled out
        // before the lookup.
        const int needed = pass.playerReachedFinalTier() ? 0 : season.tiers[size_t(season.playerLevel)].currencyNeeded;
        // With 120 needed, 90 gives 0.75 and 150 is held at 1. Nothing needed means a full bar,
        // and avoids a division by zero.
        m_progress = needed > 0 ? std::min(1.0, double(season.playerCurrency()) / needed) : 1;

        const auto item = the<Shop>().itemOf(ShopItemType::battle_pass);
        if (item && !pass.hasPremium() && pass.playerLevelReachedBattlePass()) m_price = item->price;
    }
    emit changed();
}

void MenuBattlePass::reportTier()
{
    const BattlePassData& season = the<BattlePassManager>().battlePassData();
    // `updateState` runs often, so the last reported level is kept in the preferences and an
    // unchanged one isn't sent again, even after a restart. The season's id in the key makes each
    // season start anew, and the default of -1 lets level 0 be reported.
    const QString key = QString("MenuBattlePass.LastPlayerLevel.%1").arg(season.id);
    if (the<Preferences>().get(key, -1) == season.playerLevel) return;
    the<Preferences>().set(key, season.playerLevel);
    the<Analytics>().desingEvent(QString("BattlePass:TierReached:%1").arg(season.playerLevel));
}

QString MenuBattlePass::clickEvent() const
{
    const auto& pass = the<BattlePassManager>();
    if (!pass.playerLevelReachedBattlePass()) return "Normal:PlayerLevelNotReached";
    if (pass.canClaimReward()) return pass.hasPremium() ? "ClaimReward:Premium" : "ClaimReward:Free";
    if (pass.playerReachedLuckyWheel()) return pass.canSpinLuckyWheel() ? "LuckyWheel:CanSpin" : "LuckyWheel:NotReady";
    return "Normal:PlayerLevelReached";
}

void MenuBattlePass::onClick()
{
    const auto& pass = the<BattlePassManager>();
    if (!pass.hasBattlePass()) return;
    // Sent before the level is checked, so taps that end in the message are counted too.
    the<Analytics>().desingEvent("BattlePass:MainMenuClicked:" + clickEvent());
    if (pass.playerLevelReachedBattlePass()) return BattlePassPanel::show(game());
    const int level = pass.battlePassData().minimumLevelToSeeBattlePass;
    DialogMessage::show(
        game(), { .message = the<LocalizationManager>().of("required_level", { level }), .title = "attention" });
}

void MenuBattlePass::onClickShopRow()
{
    BattlePassPremiumOfferDialog::show(game(), "Shop");
}
