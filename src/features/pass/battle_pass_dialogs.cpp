/*
 * Fills three dialogs of the pass: a chest's odds, the prizes left from a season and the offer of
 * the premium track. Each opens through its static show, which sets the fields in the callback
 * given to spawnOnce. The buttons hand the work on, to BattlePassClaims for the prizes and to the
 * Shop for the purchase.
 */
#include "battle_pass_dialogs.h"

#include "battle_pass_claims.h"
#include "battle_pass_manager.h"
#include "chests/chest_data.h"
#include "data/database.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "purchases/shop.h"
#include "rewards/reward_card.h"

static QVariantList packedCards(Game& game, const std::vector<RewardData>& rewards)
{
    QVariantList cards;
    // The same resource may come from several tiers; merging first gives it one card instead of
    // one for each tier.
    for (const ResourceChange& reward : ResourceChange::mergeResources(toChanges(game, rewards)))
        cards << QVariant::fromValue(RewardCard::of(game, reward));
    return cards;
}

// ---- a chest's odds

BattlepassChestInfo::BattlepassChestInfo()
    : BaseDialog("Pass/PassChestView")
{
}

void BattlepassChestInfo::show(Game& game, int chestId)
{
    const auto chest = game.the<Database>().get<ChestsManager>().getChest(chestId);
    if (!chest) return;
    QVariantList lines = chestOdds(game, *chest);
    // Lines with a dash for an amount are taken out before the view sees them.
    lines.removeIf([](const QVariant& line) { return line.toMap()["amount"] == "-"; });
    game.the<DialogManager>().spawnOnce<BattlepassChestInfo>(DialogShowOption::OnTop, [&](BattlepassChestInfo& dialog) {
        dialog.m_chest = { { "name", chest->type }, { "model", chestModel(chest->modelId) }, { "lines", lines } };
    });
}

// ---- what was left

BattlePassLeftOutPrizesDialog::BattlePassLeftOutPrizesDialog()
    : BaseDialog("Pass/LeftOutPrizesView")
{
}

void BattlePassLeftOutPrizesDialog::show(Game& game, const LeftOutPrizes& prizes)
{
    game.the<DialogManager>().spawnOnce<BattlePassLeftOutPrizesDialog>(
        DialogShowOption::OnTop, [&](BattlePassLeftOutPrizesDialog& dialog) {
            // The claim needs the battle pass id and the rewards themselves; the merged cards
            // serve the view alone.
            dialog.m_prizes = prizes;
            dialog.m_cards = packedCards(game, prizes.rewards);
        });
}

void BattlePassLeftOutPrizesDialog::claim()
{
    // A tap that arrives after the dialog has closed starts no claim.
    if (isOpen()) the<BattlePassClaims>().claimLeftOutPrizes(m_prizes);
}

// ---- the premium track

BattlePassPremiumOfferDialog::BattlePassPremiumOfferDialog()
    : BaseDialog("Pass/PremiumOfferView")
{
}

void BattlePassPremiumOfferDialog::show(Game& game, const QString& source)
{
    const auto& pass = game.the<BattlePassManager>();
    const auto item = game.the<Shop>().itemOf(ShopItemType::battle_pass);
    // The order of these checks picks the message. The manager's hasPremium is false once the
    // season is over, so a former premium player passes this line and is told that the pass has
    // finished.
    if (pass.hasPremium()) return;
    if (!pass.hasBattlePass() || !item) {
        DialogMessage::show(game, { .message = "battle_pass_finished" });
    } else if (!pass.playerLevelReachedBattlePass()) {
        DialogMessage::showLowLevelDialog(game, pass.battlePassData().minimumLevelToSeeBattlePass);
    } else {
        std::vector<RewardData> rewards;
        // Tiers count whether reached or not, so the cards show the whole track and not just what
        // could be collected at once.
        for (const BattlePassTierData& tier : pass.battlePassData().tiers)
            std::ranges::copy(tier.premiumItem.rewards, std::back_inserter(rewards));
        game.the<DialogManager>().spawnOnce<BattlePassPremiumOfferDialog>(
            DialogShowOption::OnTop, [&](BattlePassPremiumOfferDialog& dialog) {
                dialog.m_cards = packedCards(game, rewards);
                dialog.m_price = item->price;
            });
        // Sent in this branch alone, so a message shown in place of the offer isn't counted as
        // one.
        game.the<Analytics>().desingEvent("BattlePass:PremiumOffer:" + source);
    }
}

/** Nobody is to pay for a season that has ended, or twice. */
void BattlePassPremiumOfferDialog::start()
{
    const auto& pass = the<BattlePassManager>();
    // The id is captured by value and stays that of the season on offer, while pass refers to the
    // live manager. Comparing the two at each update reveals that another season has taken its
    // place.
    connect(&pass, &BattlePassManager::battlePassDataUpdated, this, [this, &pass, season = pass.battlePassData().id] {
        if (!pass.hasBattlePass() || pass.hasPremium() || pass.battlePassData().id != season) close();
    });
}

void BattlePassPremiumOfferDialog::buy()
{
    // The item is looked up anew, so one that has left the shop since the dialog opened starts no
    // purchase.
    if (const auto item = the<Shop>().itemOf(ShopItemType::battle_pass)) the<Shop>().buyWithMoney(*item);
}
