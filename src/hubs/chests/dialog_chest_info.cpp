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
    const auto& texts = the<LocalizationManager>();
    const ChestData chest = the<Database>().get<ChestsManager>().getChest(chestId).value_or(ChestData {});
    m_chestId = chestId;
    m_name = chest.type;
    m_model = chestModel(chest.modelId);
    m_turns = texts.getValue("turns") + ' ' + texts.amount(chest.turns, "times");
    m_lines = chestOdds(game(), chest);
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
