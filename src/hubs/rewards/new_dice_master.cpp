#include "new_dice_master.h"

#include "data/database.h"
#include "data/localization.h"
#include "data/lookup.h"
#include "data/resource_manager.h"
#include "data/user_data.h"
#include "reward_card.h"

NewMasterPage::NewMasterPage(const NewDiceMaster& master, QObject* parent)
    : Component(parent)
    , m_master(master)
{
    const auto newOne = findBy(master.setMasters, &DiceMasterClass::id, master.id);
    m_stars = master.collectedStars - (newOne ? newOne->stars : 0);
}

Routine NewMasterPage::play()
{
    const auto show = [this](auto& member, auto value) {
        member = value;
        emit changed();
    };
    co_await seconds(0.8);
    show(m_setShown, true);
    co_await seconds(1.2);
    show(m_joined, true);
    co_await seconds(3);
    show(m_setShown, false);
    co_await seconds(0.2);
    show(m_stars, m_master.collectedStars);
    co_await seconds(0.5);
}

QString NewMasterPage::name() const
{
    return the<LocalizationManager>().getValue("master_" + QString::number(m_master.id));
}

QVariantList NewMasterPage::masters() const
{
    QVariantList masters;
    for (const DiceMasterClass& master : m_master.setMasters)
        masters << QVariantMap { { "id", master.id }, { "owned", the<UserData>().isMasterUnlocked(master.id) },
            { "isNew", master.id == m_master.id } };
    return masters;
}

QVariant NewMasterPage::setReward() const
{
    const auto reward = the<Database>().get<ResourceManager>().newChange(m_master.set.rewards);
    return reward ? QVariant::fromValue(RewardCard::of(game(), *reward)) : QVariant();
}
