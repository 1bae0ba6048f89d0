/*
 * Shows the season as rows of tiers and plays back the tiers gained since the last visit. start
 * settles whether there is such a climb and draws the first rows; present needs those rows and
 * then climbs, scrolls to the tier reached or introduces the season. Updates from the manager lead
 * to drawBattlePass, which rebuilds the rows. While m_climbed has a value, the panel shows that
 * level instead of the real one, and climb raises it step by step.
 */
#include "battle_pass_panel.h"

#include "battle_pass_claims.h"
#include "battle_pass_dialogs.h"
#include "battle_pass_manager.h"
#include "data/network_time.h"
#include "data/unix_time.h"
#include "engine/input_blocker.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "lucky_wheel_panel.h"
#include "pages/info_dialog.h"
#include "rewards/reward_card.h"

// In climb a tier takes 0.5 + 0.2 + 0.15 = 0.85 seconds, so eight of them and the 0.2 before hold
// the input for 7 seconds.
static constexpr int longestClimb = 8; // tiers; nobody is kept from playing for a minute

static QString introducedKey(int seasonId)
{
    return QString("battle_pass_%1_introduced").arg(seasonId);
}

BattlePassPanel::BattlePassPanel()
    : BaseDialog("Pass/PassView")
{
}

void BattlePassPanel::show(Game& game)
{
    if (game.the<BattlePassManager>().hasBattlePass()) game.the<DialogManager>().spawnOnce<BattlePassPanel>();
}

void BattlePassPanel::start()
{
    const auto& pass = the<BattlePassManager>();
    const BattlePassData& season = pass.battlePassData();
    m_seasonId = season.id;
    const int level = std::min(season.playerLevel, season.tierCount());
    // Starts at the level seen last, but no more than eight tiers back. Seen at 2 and now at 15,
    // it is max(2, 7, 0) = 7, and tiers 8 to 15 are played.
    const int previous = std::max({ pass.getPreviousPlayerLevel(), level - longestClimb, 0 });
    // A season that hasn't been introduced gets no climb, which leaves present free to introduce
    // it.
    if (previous < level && the<Preferences>().has(introducedKey(m_seasonId))) m_climbed = previous;
    connect(&pass, &BattlePassManager::battlePassDataUpdated, this, &BattlePassPanel::drawBattlePass);
    drawBattlePass();
}

// ---- what it shows

void BattlePassPanel::drawBattlePass()
{
    const auto& pass = the<BattlePassManager>();
    const BattlePassData& season = pass.battlePassData();
    // The panel belongs to the season it was opened for, and closes when the manager holds
    // another.
    if (season.id != m_seasonId) return close();
    if (season.tiers.empty()) return;

    m_endTime = season.battlePassEndTime();
    m_premium = season.hasPremium;
    m_hasWheel = pass.hasLuckyWheel();
    m_canSpin = pass.canSpinLuckyWheel();
    m_level = std::min(m_climbed.value_or(season.playerLevel), season.tierCount());
    m_finished = m_level == season.tierCount();
    // m_level counts the reached tiers and so is the index of the next: at 5 of 20 the need is
    // that of tiers[5]. At 20 of 20 there is no such tier, hence the test of m_finished first.
    m_currencyNeeded = m_finished ? 0 : std::max(0, season.tiers[size_t(m_level)].currencyNeeded);
    // In a climb the bar is either empty or full, since m_barFull counts as 0 or 1. Otherwise it
    // is capped at the need, so 130 gathered towards 100 shows as 100.
    m_currency = m_climbed ? m_barFull * m_currencyNeeded : std::min(season.playerCurrency(), m_currencyNeeded);

    QVariantList rows;
    for (int index = 0; index < season.tierCount(); ++index)
        rows << rowOf(index);
    m_tierRows.assign(rows);
    emit drawn();
}

QVariantMap BattlePassPanel::rowOf(int index) const
{
    const auto& pass = the<BattlePassManager>();
    const BattlePassData& season = pass.battlePassData();
    const BattlePassTierData& tier = season.tiers[size_t(index)];
    // Compares with the level on show, so in a climb the tiers still to come look shut although
    // the manager has them open.
    const auto isOpen = [&](int row) { return row < m_level && pass.isUnlocked(row); };
    const bool unlocked = isOpen(index);
    const bool isNext = unlocked && !m_climbed && index == season.firstUnclaimedTierIndex();
    // Where both items of the tier wait and the player has premium, the premium one is pointed at
    // first, and the free one once that is claimed.
    const bool premiumIsNext = m_premium && tier.premiumItem.waits();

    const auto item = [&](bool premium) {
        QVariantList cards;
        for (const RewardData& reward : tier.item(premium).rewards)
            cards << QVariant::fromValue(RewardCard::of(game(), reward));
        return QVariantMap { { "cards", cards }, { "locked", !unlocked || (premium && !m_premium) },
            { "claimed", unlocked && tier.item(premium).claimed }, { "pointed", isNext && premium == premiumIsNext } };
    };
    // The boundary is a shut row right after an open one. For index 0 the row before is -1, which
    // isUnlocked refuses, so the first row is never one.
    QVariantMap row { { "free", item(false) }, { "premium", item(true) }, { "unlocked", unlocked },
        { "reached", index < m_level }, { "boundary", !unlocked && isOpen(index - 1) } };
    // With unlock times in order, only the first tier still to come gets a countdown: if 0 to 3
    // have come, row 4 has it and row 5 doesn't. The test for index 0 must stand before the last
    // call, which would throw for -1.
    if (!m_premium && !pass.hasUnlockTimeCome(index) && (index == 0 || pass.hasUnlockTimeCome(index - 1)))
        row["unlockTime"] = fromUnixTime(tier.unlockTime).addSecs(3); // so it never stands at zero before a shut tier
    return row;
}

// ---- how it opens

void BattlePassPanel::present()
{
    if (m_tierRows.count() == 0) return;
    if (m_climbed)
        climb(*m_climbed);
    else if (the<Preferences>().has(introducedKey(m_seasonId)))
        emit scrolled(m_finished ? m_level : std::max(0, m_level - 1), 0);
    else if (the<NetworkTime>().now().secsTo(m_endTime) >= 30)
        introduce();
}

Routine BattlePassPanel::introduce()
{
    // Has to stay a named local, as the block is meant to last until the routine ends.
    const InputBlock block = the<InputBlocker>().block(this, "the season is introduced");
    emit scrolled(m_tierRows.count(), 0);
    co_await seconds(0.5);
    emit scrolled(0, 3);
    co_await seconds(3);
    // Set only after the scroll, so a routine that ends before this leaves the season to be
    // introduced another time.
    the<Preferences>().set(introducedKey(m_seasonId), 1);
    co_await seconds(0.5);
}

Routine BattlePassPanel::climb(int from)
{
    const InputBlock block = the<InputBlocker>().block(this, "the gained tiers open");
    auto& pass = the<BattlePassManager>();
    // Read once: tiers gained during the climb aren't played now. As this is also the level stored
    // at the end, they are left for the next visit.
    const int level = pass.battlePassData().playerLevel;
    emit scrolled(std::max(0, from - 1), 0);
    co_await seconds(0.2);
    // Each turn first fills the bar at the old level, then raises m_climbed and empties it, so the
    // tier opens after its bar is full. The row count is a limit because the level may exceed the
    // number of tiers.
    for (int reached = from + 1; reached <= std::min({ level, m_tierRows.count(), from + longestClimb }); ++reached) {
        m_barFull = true;
        drawBattlePass();
        co_await seconds(0.5);
        emit tierReached();
        co_await seconds(0.2);
        m_barFull = false;
        m_climbed = reached;
        drawBattlePass();
        emit scrolled(reached - 1, 0.5);
        co_await seconds(0.15);
    }
    // The level is stored under the id of the manager's current season, which may have changed
    // during the waits; without this check it could land in the new season's record.
    if (pass.battlePassData().id == m_seasonId) pass.setPreviousPlayerLevel(level);
    // Cleared before the last drawing, which then shows the real level and currency again.
    m_climbed.reset();
    drawBattlePass();
}

// ---- its buttons

void BattlePassPanel::tapItem(int tier, bool premium)
{
    if (isOpen()) the<BattlePassClaims>().tapItem(tier, premium);
}

void BattlePassPanel::showLuckyWheel()
{
    const auto& pass = the<BattlePassManager>();
    // A player who lacks both is told of the final tier first, and of premium only once that is
    // reached.
    if (!pass.playerReachedFinalTier())
        DialogMessage::show(game(), { .message = "battle_pass_wheel_available_after_final_level", .title = "attention" });
    else if (!pass.hasPremium())
        DialogMessage::show(game(), { .message = "only_premium_users_can_spin", .title = "attention" });
    else
        the<DialogManager>().spawnOnce<LuckyWheelPanel>();
}

void BattlePassPanel::showPremiumOffer()
{
    BattlePassPremiumOfferDialog::show(game(), "Panel");
}

void BattlePassPanel::showInfo()
{
    InfoDialog::show(game(), GameplayInfoType::BattlePass);
    the<Analytics>().desingEvent("BattlePass:Buttons:Info");
}
