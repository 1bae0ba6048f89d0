#include "dialog_chest_info.h"

#include "chests.h"
#include "data/database.h"
#include "data/localization.h"
#include "data/resource_holdings.h"
#include "kit/route_manager.h"
#include "link/analytics.h"

DialogChestInfo::DialogChestInfo()
    : BaseDialog("Chests/ChestInfoView")
{
}

void DialogChestInfo::show(Game& game, int chestId)
{
    const NumericUserResource* chests = game.the<Chests>().holder(chestId);
    game.the<DialogManager>().spawnOnce<DialogChestInfo>(DialogShowOption::OnTop, [&](DialogChestInfo& dialog) {
        dialog.m_chestCount = chests ? chests->amount() : 0;
        dialog.describe(chestId);
    });
}

void DialogChestInfo::showForSale(Game& game, int chestId, int price, std::function<void()> buy)
{
    game.the<DialogManager>().spawnOnce<DialogChestInfo>(DialogShowOption::OnTop, [&](DialogChestInfo& dialog) {
        dialog.m_price = price;
        dialog.m_buy = std::move(buy);
        dialog.describe(chestId);
    });
}

void DialogChestInfo::describe(int chestId)
{
    constexpr int expSpread = 100;
    const auto& texts = the<LocalizationManager>();
    const ChestData chest = the<Database>().get<ChestsManager>().getChest(chestId).value_or(ChestData {});
    m_chestId = chestId;
    m_name = chest.type;
    m_model = chestModel(chest.modelId);
    m_turns = QStringList { texts.getValue("turns"), texts.number(chest.turns), texts.getValue("times") }.join(' ');

    const QString label = texts.rightToLeft() ? ' ' + texts.getValue("count") : QString();
    const auto line = [&](RewardType type, ChestData::Odds odds, int most = 0) {
        const QString amount = texts.number(odds.count) + (most > 0 ? " - " + texts.number(most) : QString()) + label;
        m_lines << QVariantMap {
            { "picture", RewardData { type }.icon() },
            { "amount", odds.count > 0 ? amount : "-" },
            { "chance", odds.count > 0 ? texts.of("chest_chance", { odds.chance }) : "-" },
        };
    };
    line(RewardType::gem, { chest.gem1.chance + chest.gem2.chance + chest.gem3.chance, chest.gem1.count }, chest.gem3.count);
    line(RewardType::exp, { chest.expChance, chest.baseExp }, chest.baseExp + expSpread);
    line(RewardType::dice_token, chest.token);
    line(RewardType::PrizeRoadTicket, chest.prizeRoadTicket);
    line(RewardType::DiceWorldTicket, chest.diceWorldTicket);
    line(RewardType::RealtimeTicket, chest.realTimeTicket);
}

void DialogChestInfo::openOne()
{
    if (!isOpen()) return;
    close();
    the<Chests>().open(m_chestId);
    the<Analytics>().sinkEvent(Currency::chest, 1, ResourceSource::Reward, "Single");
}

void DialogChestInfo::openAll()
{
    if (!isOpen()) return;
    close();
    the<Chests>().openAll(m_chestId);
    the<Analytics>().sinkEvent(Currency::chest, m_chestCount, ResourceSource::Reward, "All");
}

void DialogChestInfo::get()
{
    if (!isOpen()) return;
    close();
    if (m_buy)
        m_buy();
    else
        the<RouteManager>().open("Menu/Shop/chest");
}
