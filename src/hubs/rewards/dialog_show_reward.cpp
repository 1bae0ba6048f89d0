#include "dialog_show_reward.h"

#include "data/database.h"
#include "data/resource_holdings.h"
#include "data/reward_conversion.h"
#include "data/user_data.h"
#include "engine/input_blocker.h"
#include "kit/audio_manager.h"
#include "kit/menu_indicators_manager.h"
#include "link/analytics.h"
#include "menu_currency_animation.h"
#include "reward_card.h"

static constexpr double shortestLook = 0.35; // seconds; nobody taps a card away before it is there

namespace {

/** Shows one list of rewards after the other, and applies each when its showing ends. */
class RewardQueue : public Component {
public:
    using Component::Component;

    Outcome<bool> add(const RewardContent& content, DialogShowOption option)
    {
        const ResourceGrant grant = the<UserResourceManager>().grant(content.rewards);
        m_waiting.push_back(Showing { content, grant, option, {} });
        const Outcome<bool> outcome = m_waiting.back().over.outcome();
        if (!m_showing.running()) m_showing = showAll();
        return outcome;
    }

private:
    struct Showing {
        RewardContent content;
        ResourceGrant grant;
        DialogShowOption option;
        Promise<bool> over;
    };

    Routine showAll();
    void give(const Showing& showing);
    void report(const RewardContent& content);

    std::deque<Showing> m_waiting;
    Routine m_showing;
};

Routine RewardQueue::showAll()
{
    while (!m_waiting.empty()) {
        Showing showing = std::move(m_waiting.front());
        m_waiting.pop_front();

        // It also ends when the dialogs that wait are given up, as before a new login: then the player won't see it
        auto closed = std::make_shared<Promise<bool>>();
        const Outcome<bool> end = closed->outcome();
        the<DialogManager>().spawn<DialogShowReward>(
            showing.option, [content = showing.content, closed = std::move(closed)](DialogShowReward& screen) {
                static_cast<RewardContent&>(screen) = content;
                connect(&screen, &BaseDialog::closed, &screen, [closed] { closed->complete(true); });
            });
        const bool seen = co_await ended(end);
        give(showing);
        showing.over.complete(seen);
    }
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
            showCard();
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
    return QVariant::fromValue(RewardCard::of(game(), rewards.at(size_t(m_index))));
}

void DialogShowReward::onClicked()
{
    if (!m_ready) return;
    if (m_index + 1 == count()) return close();
    ++m_index;
    showCard();
}

Routine DialogShowReward::showCard()
{
    const bool isMaster = rewards.at(size_t(m_index)).resource.category == ResourceCategory::diceMaster;
    m_masterPage = isMaster && master ? &game().add(std::make_unique<NewMasterPage>(*master, this)) : nullptr;
    m_ready = false;
    emit changed();
    the<AudioManager>().play("ResetTurn");
    if (m_masterPage) {
        const InputBlock block = the<InputBlocker>().block(this, "a dice master takes its place");
        co_await m_masterPage->play();
    } else {
        co_await seconds(shortestLook);
    }
    m_ready = true;
    emit changed();
}

std::vector<ResourceChange> toChanges(Game& game, const std::vector<RewardData>& records)
{
    std::vector<ResourceChange> changes;
    for (const RewardData& record : records)
        if (const auto change = toChange(record, game.the<Database>())) changes.push_back(*change);
    return changes;
}
