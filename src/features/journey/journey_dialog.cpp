/*
 * Shows the journey as a column of rocks and plays what has changed on it. initDialog() fills the
 * lists, then starts either the tour for new users or the level-up sequence, or leaves the player
 * free to browse. Both sequences change a few heights and flags and signal the view, which
 * animates towards them. The running presentation is also the lock: while it lasts, dismissing,
 * info and feature taps do nothing, and it ends by closing the dialog itself.
 */
#include "journey_dialog.h"

#include "data/lookup.h"
#include "dialog_collect_feature.h"
#include "dialog_show_info_feature.h"
#include "engine/input_blocker.h"
#include "kit/audio_manager.h"
#include "link/analytics.h"
#include "menu/journey_tutorial.h"
#include "pages/info_dialog.h"
#include "rewards/reward_card.h"

// Seconds
static constexpr double delayMoveBetweenRocks = 0.6;
static constexpr double scrollDuration = 0.45;
static constexpr double sliderFillDuration = 0.35;
static constexpr double submarineMoveDuration = 0.8;
static constexpr double showDialogsDelay = 0.9;
static constexpr double returnToJourneyDialogFromFeature = 0.4;
static constexpr double waitOnTopScroll = 1.2;
static constexpr double scrollDurationForTutorial = 1;
static constexpr double lookAtTournament = 1;

JourneyDialog::JourneyDialog()
    : BaseDialog("Journey/JourneyView")
{
}

void JourneyDialog::initDialog(int journeyLevel, const std::vector<ClaimedJourneyTier>& claimedTiers)
{
    m_tiers = the<JourneyManager>().getAllJourneyTiers();
    const std::vector<int> tour = rocksOfTour();
    if (!tour.empty()) journeyLevel = 0; // all is still ahead

    QList<int> levels;
    // The rocks, gained and veiled lists share their index with m_tiers. They are appended to and
    // not cleared, so this is meant to run once per dialog. At level 5, tiers unlocked at 3 and 5
    // count as gained, one at 8 doesn't.
    for (const JourneyTier& tier : m_tiers) {
        levels << tier.unlockLevel;
        m_rocks << rockOf(tier);
        m_gained << (tier.unlockLevel <= journeyLevel);
        m_veiled << false;
    }
    m_slider.makeLevelsIcon(levels);
    m_focus = m_slider.rockFor(journeyLevel);
    m_progress = m_submarine = m_slider.heightOf(journeyLevel);
    // The shown level starts at 1 even when the tour has set the journey back to 0.
    m_level = std::max(1, journeyLevel);
    emit filled();

    // Closing by any path ends the sequence, so it can't go on to open reward screens over the
    // menu.
    connect(this, &BaseDialog::closed, this, [this] { m_presentation.stop(); });
    if (!tour.empty()) { // it has no place for reward screens
        // The level-up sequence shows a reward screen for each tier. The tour skips those, so the
        // grants are applied here.
        for (const ClaimedJourneyTier& claimed : claimedTiers)
            the<UserResourceManager>().applyGrant(*claimed.rewards.grant);
        m_presentation = showJourneyGuid(tour, claimedTiers);
    } else if (!claimedTiers.empty()) {
        m_presentation = levelUpProcess(claimedTiers);
    }
    keyBinded = !m_presentation.running();
}

QVariantMap JourneyDialog::rockOf(const JourneyTier& tier) const
{
    QVariantList cards;
    for (const RewardData& reward : tier.getRewardDatas())
        cards << QVariant::fromValue(RewardCard::of(game(), reward));
    QVariantMap rock { { "level", tier.unlockLevel }, { "cards", cards } };
    // A tier without a feature gets no "feature" entry at all.
    if (const JourneyFeature* feature = the<JourneyManager>().featureOf(tier)) {
        const auto asset = NewUserTournamentAsset::of(game(), *feature);
        rock["feature"] = QVariantMap { { "title", feature->featureTitle() }, { "picture", feature->picture() },
            { "hasInfo", feature->isTournament() }, { "prizes", asset ? asset->rewardsIcon : QStringList() } };
    }
    return rock;
}

/** The tournaments for new users, while those are to be shown; none for all others. */
std::vector<int> JourneyDialog::rocksOfTour() const
{
    std::vector<int> rocks;
    if (!the<JourneyTutorial>().hasTurtorial()) return rocks;
    // Collected in ascending order, which the tour relies on: it walks the list backwards and
    // takes the front as the lowest.
    for (int rock = 0; rock < std::ssize(m_tiers); ++rock) {
        const JourneyFeature* feature = the<JourneyManager>().featureOf(m_tiers[size_t(rock)]);
        if (feature && feature->isNewUserTournament()) rocks.push_back(rock);
    }
    return rocks;
}

void JourneyDialog::dismiss()
{
    // The sequences aren't held up by this check, since hide() calls close() directly.
    if (!m_presentation.running()) close();
}

/** It closes by itself. */
void JourneyDialog::hide(const std::vector<ClaimedJourneyTier>& claimedTiers)
{
    the<AudioManager>().play("Click");
    // Reports just the last tier in the list: after claiming levels 3, 4 and 5 it sends
    // "tier_level_5".
    if (!claimedTiers.empty())
        the<Analytics>().desingEvent(
            QString("JourneyProgress:Progress:tier_level_%1").arg(claimedTiers.back().tier.unlockLevel));
    close();
}

void JourneyDialog::showInfo()
{
    if (!m_presentation.running()) InfoDialog::show(game(), GameplayInfoType::Journey);
}

void JourneyDialog::featureIconAction(int rock)
{
    // The index comes from the view, and one without a tier ends in the same return as a tier
    // without a feature.
    const auto tier = elementAt(m_tiers, rock);
    const JourneyFeature* feature = tier ? the<JourneyManager>().featureOf(*tier) : nullptr;
    if (!feature || m_presentation.running()) return;
    the<AudioManager>().play("Blob02");
    the<DialogManager>().spawnOnce<DialogShowInfoFeature>(
        DialogShowOption::OnTop, [feature = *feature](DialogShowInfoFeature& info) { info.initDialog(feature); });
}

// ---- what it presents

Routine JourneyDialog::levelUpProcess(std::vector<ClaimedJourneyTier> claimedTiers)
{
    // The list is a by-value parameter, so the references and the address comparison below stay
    // valid across the waits.
    for (const ClaimedJourneyTier& claimed : claimedTiers) {
        co_await riseTo(claimed.tier.unlockLevel);
        co_await DialogShowReward::show(game(), claimed.rewards);
        co_await showFeatureDialog(claimed.tier, &claimed == &claimedTiers.back());
        // Not awaited, so the next rise begins while the bubbles are still due.
        gainRockRewardBubbles(claimed.tier.id);
    }
    hide(claimedTiers);
}

/** From the surface down past the tournaments for new players. The lowest of them is theirs at once. */
Routine JourneyDialog::showJourneyGuid(std::vector<int> tournaments, std::vector<ClaimedJourneyTier> claimedTiers)
{
    for (int rock : tournaments)
        m_veiled[rock] = true;
    // Rock index 0 lies at height 1. With 10 tiers the view starts at 10.5, just past the last
    // rock at 10.
    m_focus = 1 + 0.95 * std::ssize(m_tiers);
    {
        // Without a time limit, as the length grows with the list: three tournaments take 1.2 + 3
        // * 2 + 1.15 = 8.35 seconds. The scope ends before the feature dialog, which needs the
        // player's tap.
        const InputBlock block = the<InputBlocker>().block(this, "the tour of the journey", InputBlocker::noLimit);
        co_await seconds(waitOnTopScroll);
        for (auto rock = tournaments.rbegin(); rock != tournaments.rend(); ++rock) {
            co_await move(m_focus, *rock + 1, scrollDurationForTutorial);
            m_veiled[*rock] = false;
            emit changed();
            co_await seconds(lookAtTournament);
        }
        co_await fillSlider(1);
    }
    co_await showFeatureDialog(m_tiers[size_t(tournaments.front())], true);
    hide(claimedTiers);
    emit the<JourneyTutorial>().closeJourney();
}

Routine JourneyDialog::move(double& height, double to, double duration)
{
    // The duration is announced before the new height, so that the view already knows it when it
    // starts to animate. The value itself jumps to its end at once; the wait only keeps the
    // sequence in step with the picture.
    m_moveTime = int(1000 * duration);
    emit moveTimeChanged();
    height = to;
    emit changed();
    co_await seconds(duration);
}

Routine JourneyDialog::riseTo(int level)
{
    // Released when the rise ends, after 0.6 + 0.45 + 0.35 + 0.8 + 0.9 = 3.1 seconds, so the
    // reward screen that follows can be used.
    const InputBlock block = the<InputBlocker>().block(this, "the submarine rises");
    co_await seconds(delayMoveBetweenRocks);
    co_await move(m_focus, m_slider.rockFor(level), scrollDuration);
    co_await fillSlider(level);
    co_await seconds(showDialogsDelay);
}

Routine JourneyDialog::fillSlider(int level)
{
    the<AudioManager>().play("Star");
    co_await move(m_progress, m_slider.heightOf(level), sliderFillDuration);
    // The number changes between the two moves, when the bar is full and before the submarine
    // follows it up.
    m_level = level;
    co_await move(m_submarine, m_progress, submarineMoveDuration);
}

Routine JourneyDialog::showFeatureDialog(JourneyTier tier, bool closeJourney)
{
    const auto& journey = the<JourneyManager>();
    const JourneyFeature* feature = journey.featureOf(tier);
    if (!feature) co_return;
    const QPointer<DialogCollectFeature> dialog
        = the<DialogManager>().spawn<DialogCollectFeature>(DialogShowOption::OnTop, [&](DialogCollectFeature& made) {
              made.feature = *feature;
              // Compares addresses, so it holds as long as the manager returns the same object for
              // the same tier.
              made.lastTier = feature == journey.featureOf(*journey.getLastJourneyTier());
              // Nothing comes back into view when the journey closes afterwards, so there is no
              // pause.
              made.returnTime = closeJourney ? 0 : returnToJourneyDialogFromFeature;
          });
    connect(dialog, &DialogCollectFeature::takesOff, this, [this] {
        m_away = true;
        emit changed();
    });
    // The dialog may have been closed or already destroyed; either ends the wait.
    co_await until([dialog] { return !dialog || !dialog->isOpen(); });
    // Leaves m_away set, so the journey doesn't reappear for a moment before it closes.
    if (closeJourney) co_return;
    m_away = false;
    emit changed();
}

Routine JourneyDialog::gainRockRewardBubbles(int tierId)
{
    co_await seconds(0.5);
    const auto rock = std::ranges::find(m_tiers, tierId, &JourneyTier::id);
    // After the last tier the journey usually closes within the half second above, and the bubbles
    // are then left out.
    if (rock == m_tiers.end() || !isOpen()) co_return;
    m_gained[rock - m_tiers.begin()] = true;
    the<AudioManager>().play("BubblePop");
    emit changed();
}
