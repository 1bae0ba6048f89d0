#include "journey_dialog.h"

#include "dialog_collect_feature.h"
#include "engine/input_blocker.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "pages/dialog_rate.h"
#include "pages/info_dialog.h"
#include "rewards/dialog_show_reward.h"
#include "rewards/reward_card.h"

JourneyDialog::JourneyDialog()
    : BaseDialog("Journey/JourneyView")
{
}

void JourneyDialog::initDialog(int journeyLevel, const std::vector<JourneyTier>& claimedTiers)
{
    m_level = std::max(1, journeyLevel);
    m_gainedLevel = journeyLevel;
    m_claimedTiers = claimedTiers;
}

void JourneyDialog::start()
{
    const auto& journey = the<JourneyManager>();
    auto tiers = journey.tiers;
    std::ranges::stable_sort(tiers, {}, &JourneyTier::unlockLevel);
    for (const JourneyTier& tier : tiers) {
        QVariantList cards;
        for (const RewardData& reward : tier.getRewardDatas())
            cards << QVariant::fromValue(RewardCard::of(game(), reward));
        const JourneyFeature* feature = journey.featureOf(tier);
        m_rocks << QVariantMap { { "level", tier.unlockLevel }, { "cards", cards },
            { "feature", feature ? feature->titleKey() : "" }, { "picture", feature ? feature->picture() : "" } };
    }
    emit filled();
    if (!m_claimedTiers.empty()) levelUpProcess();
}

void JourneyDialog::showInfo()
{
    InfoDialog::show(game(), GameplayInfoType::Journey);
}

Routine JourneyDialog::levelUpProcess()
{
    keyBinded = false;
    for (const JourneyTier& tier : m_claimedTiers) {
        co_await riseTo(tier.unlockLevel);
        RewardContent content { toChanges(game(), tier.getRewardDatas()), ResourceSource::JourneyProgress,
            QString("tier_level_%1").arg(tier.unlockLevel) };
        content.grant.emplace(); // the claim has fetched the holdings
        co_await DialogShowReward::show(game(), content);
        if (const JourneyFeature* feature = the<JourneyManager>().featureOf(tier)) co_await showFeature(*feature);
        m_gainedLevel = tier.unlockLevel;
        the<AudioManager>().play("BubblePop");
        emit changed();
    }
    the<Analytics>().desingEvent(QString("JourneyProgress:Progress:tier_level_%1").arg(m_gainedLevel));
    if (the<JourneyManager>().completeJourney())
        DialogMessage::show(game(), { .message = "battle_pass_finished", .title = "error" });
    DialogRate::showIfWanted(game());
    close();
}

Routine JourneyDialog::riseTo(int level)
{
    const InputBlock block = the<InputBlocker>().block(this, "the submarine rises");
    m_away = false;
    emit changed();
    co_await seconds(0.5);
    m_level = level;
    the<AudioManager>().play("Star");
    emit changed();
    co_await seconds(1.5);
}

Routine JourneyDialog::showFeature(JourneyFeature feature)
{
    const QPointer<DialogCollectFeature> dialog = the<DialogManager>().spawn<DialogCollectFeature>(
        DialogShowOption::OnTop, [feature](DialogCollectFeature& made) { made.feature = feature; });
    if (!dialog) co_return;
    connect(dialog, &DialogCollectFeature::takesOff, this, [this] {
        m_away = true;
        emit changed();
    });
    co_await until([dialog] { return !dialog; });
}
