#include "dialog_show_reward.h"

#include "data/database.h"
#include "data/localization.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "engine/input_blocker.h"
#include "kit/audio_manager.h"
#include "kit/menu_indicators_manager.h"
#include "link/analytics.h"
#include "menu_currency_animation.h"
#include "reward_card.h"

// Seconds
static constexpr double shortestLook = 0.35; // nobody taps a card away before it is there
static constexpr double secondLook = 1.5; // at what was collected elsewhere

namespace {

/** Lets no list of rewards cover another, and applies each when its showing ends. */
class RewardQueue : public Component {
public:
    explicit RewardQueue(Game& game)
        : Component(game)
    {
        connect(&the<DialogManager>(), &DialogManager::allClosed, this, [this] { ++m_clearings; });
    }

    Outcome<bool> add(const RewardContent& content, DialogShowOption option)
    {
        Showing showing { content, content.grant.value_or(the<UserResourceManager>().grant(content.rewards)), option, {} };
        const Outcome<bool> outcome = showing.over.outcome();
        show(std::move(showing));
        return outcome;
    }

private:
    struct Showing {
        RewardContent content;
        ResourceGrant grant;
        DialogShowOption option;
        Promise<bool> over;
    };

    Routine show(Showing showing);
    Outcome<bool> spawn(const Showing& showing);
    void give(const Showing& showing);
    void report(const RewardContent& content);

    int m_clearings = 0; ///< how often all dialogs were given up, as before a new login: what waited then is never seen
};

Routine RewardQueue::show(Showing showing)
{
    const int clearings = m_clearings;
    co_await until([&] { return m_clearings != clearings || !the<DialogManager>().opened<DialogShowReward>(); });
    bool seen = false;
    if (m_clearings == clearings) {
        const Outcome<bool> end = spawn(showing);
        seen = co_await ended(end);
    }
    give(showing);
    showing.over.complete(seen);
}

/** It is over when the screen closes, and broken off when the screen is given up before its turn. */
Outcome<bool> RewardQueue::spawn(const Showing& showing)
{
    const auto closed = std::make_shared<Promise<bool>>();
    the<DialogManager>().spawn<DialogShowReward>(
        showing.option, [content = showing.content, closed](DialogShowReward& screen) {
            static_cast<RewardContent&>(screen) = content;
            connect(&screen, &BaseDialog::closed, &screen, [closed] { closed->complete(true); });
        });
    return closed->outcome();
}

void RewardQueue::give(const Showing& showing)
{
    the<UserResourceManager>().applyGrant(showing.grant);
    the<MenuCurrencyAnimation>().invokeRewardClaimed(showing.content.rewards);
    report(showing.content);
}

void RewardQueue::report(const RewardContent& content)
{
    auto& analytics = the<Analytics>();
    for (const ResourceChange& change : content.rewards) {
        const RewardData reward = toReward(change, the<Database>());
        if (reward.type == RewardType::Accessory)
            analytics.desingEvent("Avatar:Accessory:Reward:" + QString::number(reward.amount));
        if (reward.type == RewardType::DiceMaster) the<UserData>().unlockDiceMaster(reward.amount);
        if (reward.type == RewardType::chest) {
            analytics.desingEvent("Chest:Gain:Chest" + QString::number(reward.id), reward.amount);
            the<MenuIndicatorsManager>().addIndicateValue(MenuIndicatorsManager::Rewards, 1);
        }
        if (content.logEvents) analytics.prepareSourceEvent(reward.type, reward.amount, content.source, content.sourceId);
    }
}

}

DialogShowReward::DialogShowReward()
    : BaseDialog("Rewards/RewardScreen")
{
    connect(this, &BaseDialog::openChanged, this, [this] {
        auto& sound = the<AudioManager>();
        if (isOpen()) {
            sound.playLoop("Chime");
            sound.play("Victory");
            sound.play("SwishIn");
            showNext();
        } else {
            sound.play("SwishOut");
            sound.stopLoop(true);
        }
    });
}

Outcome<bool> DialogShowReward::show(Game& game, const std::vector<ResourceChange>& rewards, ResourceSource source,
    const QString& sourceId, DialogShowOption option)
{
    return show(game, { .rewards = rewards, .source = source, .sourceId = sourceId }, option);
}

Outcome<bool> DialogShowReward::show(Game& game, const RewardContent& content, DialogShowOption option)
{
    if (content.rewards.empty()) {
        Promise<bool> nothing;
        nothing.complete(false);
        return nothing.outcome();
    }
    RewardContent shown = content;
    if (content.packed) shown.rewards = ResourceChange::mergeResources(content.rewards);
    return game.the<RewardQueue>().add(shown, option);
}

QVariant DialogShowReward::card() const
{
    if (m_index < 0 || m_masterPage) return {};
    RewardCard card = RewardCard::of(game(), reward());
    if (reward().resource.category == ResourceCategory::diceMaster)
        card.label = the<LocalizationManager>().getValue("master_" + QString::number(reward().value()));
    return QVariant::fromValue(card);
}

void DialogShowReward::onClicked()
{
    if (!m_ready) return;
    if (m_index + 1 == count()) return close();
    showNext();
}

Routine DialogShowReward::showNext()
{
    const int index = ++m_index;
    const bool hasPage
        = master && reward().resource.category == ResourceCategory::diceMaster && reward().value() == master->id;
    m_masterPage = hasPage ? &game().add(std::make_unique<NewMasterPage>(*master, this)) : nullptr;
    m_ready = false;
    emit readyChanged();
    emit changed();
    the<AudioManager>().play("ResetTurn");
    if (m_masterPage) {
        const InputBlock block = the<InputBlocker>().block(this, "a dice master takes its place");
        co_await m_masterPage->play();
    } else {
        co_await seconds(isSeen() ? 0 : shortestLook);
    }
    m_ready = true;
    emit readyChanged();
    if (!goesByItself()) co_return;
    co_await seconds(secondLook);
    if (isOpen() && m_index == index) onClicked();
}
