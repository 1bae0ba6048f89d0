/*
 * Feeds the menu's journey bar with a span, a fill and the reward at its end. `initVisual()` sets
 * them at once, while `fillProgress()` plays them span by span in `m_filling`, which others poll
 * through `isFilling()`. During onboarding the tutorial's signals take the bar over: one empties
 * it and the other fills it and gives it back.
 */
#include "menu_journey_visual.h"

#include "kit/loading.h"
#include "menu/journey_tutorial.h"
#include "rewards/reward_card.h"

static constexpr double barFillDuration = 0.4; // seconds, which the view takes to glide

MenuJourneyVisual::MenuJourneyVisual(Game& game)
    : Component(game)
    , m_reward(QVariant::fromValue(RewardCard()))
{
    auto& tutorial = the<JourneyTutorial>();
    connect(&tutorial, &JourneyTutorial::makeFocusOnJourneyProgress, this, &MenuJourneyVisual::setTutorialVisual);
    connect(&tutorial, &JourneyTutorial::fillMenuJourneyProgress, this, [this] { m_filling = startGameTutorial(); });
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] {
        m_filling.stop();
        // Leaving the scene midway through the tutorial must not keep the bar locked against later
        // updates.
        m_hasMainTutorial = false;
    });
}

void MenuJourneyVisual::initVisual(int journeyLevel, int userLevel)
{
    if (!m_hasMainTutorial && !isFilling()) setSliderState(journeyLevel, userLevel);
}

void MenuJourneyVisual::setSliderState(int journeyLevel, int userLevel)
{
    const auto& journey = the<JourneyManager>();
    m_span = journey.spanAt(journeyLevel, userLevel);
    // Past the last tier there is no next reward, so the previous picture stays.
    if (const JourneyTier* next = journey.getNextTier(journeyLevel)) setRewardIcon(*next);
    emit changed();
}

void MenuJourneyVisual::setRewardIcon(const JourneyTier& tier)
{
    RewardCard card;
    // A feature takes precedence over rewards, of which only the first is shown. A tier with
    // neither gets a blank card.
    if (const JourneyFeature* feature = the<JourneyManager>().featureOf(tier))
        card.picture = feature->picture();
    else if (const auto rewards = tier.getRewardDatas(); !rewards.empty())
        card = RewardCard::of(game(), rewards.front());
    m_reward = QVariant::fromValue(card);
}

void MenuJourneyVisual::fillProgress(int journeyLevel, int userLevel)
{
    m_filling.stop();
    m_filling = fillSpans(journeyLevel, userLevel);
}

Routine MenuJourneyVisual::fillSpans(int level, int userLevel)
{
    // From 5 to 12 with tiers at 10 and 20: the bar fills 5 of 5, pauses, empties to 0 of 10 and
    // then fills 2 of 10, where it ends because 20 is out of reach.
    while (level < userLevel) {
        setSliderState(level, userLevel);
        co_await seconds(barFillDuration);
        const JourneyTier* next = the<JourneyManager>().getNextTier(level);
        if (!next || next->unlockLevel > userLevel) co_return;
        level = next->unlockLevel;
        co_await seconds(0.3);
        // The same level twice makes an empty span and brings in the next tier's reward.
        setSliderState(level, level);
        co_await seconds(barFillDuration);
    }
}

void MenuJourneyVisual::setTutorialVisual()
{
    // A running fill would otherwise overwrite the tutorial's state at its next step.
    m_filling.stop();
    m_hasMainTutorial = true;
    m_span = { 1, 0 };
    const JourneyFeature bronze { 0, nameOf(FeatureType::newUserTournamentBronze), {} };
    m_reward = QVariant::fromValue(RewardCard { .picture = bronze.picture() });
    emit changed();
}

Routine MenuJourneyVisual::startGameTutorial()
{
    m_span.filled = m_span.length;
    emit changed();
    co_await seconds(barFillDuration);
    // Given back only after the glide, so `initVisual()` can't interrupt it.
    m_hasMainTutorial = false;
    emit changed();
}
