#include "chest_reward_item.h"

#include "chests/chests.h"
#include "link/analytics.h"

QString ChestRewardItem::model() const
{
    return chestModel(m_chestId);
}

void ChestRewardItem::start()
{
    const auto* held = the<Chests>().holder(m_chestId);
    if (!m_result || !held) return;
    for (const ResourceChange& reward : m_result->end.rewards)
        if (reward.resource.name == held->resource().name) m_amount += reward.value();
    if (m_amount == 0) return;
    m_shown = true;
    emit changed();
    connect(held, &INumericUserResource::amountChanged, this, &ChestRewardItem::recount);
    the<Analytics>().desingEvent("Game:VictoryChest:Show:Chest" + QString::number(m_chestId));
    the<Analytics>().desingEvent("Chest:Gain:Chest" + QString::number(m_chestId), m_amount);
}

void ChestRewardItem::onClickOpen()
{
    if (m_result && m_amount > 0 && !m_opening) open();
}

Routine ChestRewardItem::open()
{
    m_opening = true;
    emit changed();
    the<Analytics>().desingEvent("Game:VictoryChest:Opened:Chest" + QString::number(m_chestId));
    if (const auto& origin = m_result->end.origin)
        the<Analytics>().sinkEvent(Currency::chest, 1, origin->source, origin->item);

    const std::vector<ResourceChange> contents = co_await the<Chests>().open(m_chestId);
    if (!contents.empty()) {
        --m_amount;
        m_result->addChestContents(contents);
    }
    m_opening = false;
    recount();
}

/** One may be open although its answer got lost: then the home data take it away. */
void ChestRewardItem::recount()
{
    if (m_opening) return;
    if (const auto* held = the<Chests>().holder(m_chestId)) m_amount = std::min(m_amount, held->amount());
    emit changed();
    if (m_amount == 0) leave();
}

Routine ChestRewardItem::leave()
{
    co_await seconds(1);
    m_shown = false;
    emit changed();
}
