/*
 * Drives the journey in the menu, from flying experience to the claim of new tiers and the dialog
 * that presents them. A claim starts from `greet()` on arrival or from a tap on the button, and
 * runs as the single routine `m_claim`: it waits for the experience to land, asks the server,
 * books the rewards, lets the bar fill and then opens the dialog. While it runs,
 * `pendingJourney()` holds back other dialogs and redraws of the bar. Preferences remember the
 * level already shown, the experience already flown and whether a claim is due.
 */
#include "menu_journey_logic.h"

#include "data/user_data.h"
#include "engine/preferences.h"
#include "journey_dialog.h"
#include "kit/audio_manager.h"
#include "kit/flight_targets.h"
#include "kit/loading.h"
#include "levelup/level_up_controller.h"
#include "link/analytics.h"
#include "link/command.h"
#include "link/home_data.h"
#include "menu/arrival_steps.h"
#include "menu/journey_gates.h"
#include "menu/menu_ui_manager.h"
#include "menu_journey_visual.h"
#include "rewards/currency_animator.h"
#include "rewards/menu_currency_animation.h"
#include "tournaments/tournament_menu.h"

static constexpr char journeyLevelKey[] = "JourneyLevel";
static constexpr char dueKey[] = "journey_due"; ///< until a claim has ended

namespace {

struct UnlockedTiers {
    std::vector<int> ids;

    template <class Fields> void fields(Fields& field) { field(required("unlocked_tiers"), ids); }
};

}

static const Command<UnlockedTiers> claimTiers {
    {
        .handler = "Journey",
        .name = "ClaimTiers",
        .underHandler = true,
        .test = ErrorTest::NoneOrAbsent,
        .otherwise = Unexpected::Tell,
        .wait = Wait::Block,
        .pays = true,
    },
};

MenuJourneyLogic::MenuJourneyLogic(Game& game)
    : Component(game)
{
    the<JourneyGates>().isPending = [this] { return pendingJourney(); };
    the<DialogManager>().addBusyCondition([this] { return pendingJourney(); });
    // Both routines belong to the scene that is left, and so does the note that experience flew
    // ahead of its data.
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] {
        m_claim.stop();
        m_experience.stop();
        m_flewAhead = false;
    });
    connect(&the<HomeData>(), &HomeData::received, this, [this] {
        // The total that has just arrived was already seen landing, so it is only noted; otherwise
        // `flyExperience()` would fly it a second time.
        if (std::exchange(m_flewAhead, false)) noteExperience();
        checkJourney();
    });
    connect(&the<MenuCurrencyAnimation>(), &MenuCurrencyAnimation::landed, this, [this](const QString& resource) {
        if (resource == "exp") m_flewAhead = !noteExperience(); // the player has seen it, and needn't wait for it again
    });
    const auto& levels = the<LevelUpController>();
    // Stored as soon as the level is reached, so that the claim is still due if the game ends
    // before the celebration does.
    connect(&levels, &LevelUpController::levelReached, this, [this] { the<Preferences>().set(dueKey, 1); });
    connect(&levels, &LevelUpController::leveledUp, this, [this] { the<ArrivalSteps>().runAgain(); });
}

int MenuJourneyLogic::userLevel() const
{
    // Without tiers the maximum is 0, and so is this level.
    return std::min(the<UserData>().level(), the<JourneyManager>().getJourneyMaxLevel());
}

int MenuJourneyLogic::journeyLevel() const
{
    const int seenHere = the<Preferences>().get<int>(journeyLevelKey); // the player may have gone on on another device
    // With a user level of 12, 8 seen here and 10 claimed, this gives 10. The cap keeps it from
    // ever exceeding `userLevel()`, which the clamp in `showBar()` depends on.
    return std::min(userLevel(), std::max(seenHere, the<JourneyManager>().claimedLevel()));
}

bool MenuJourneyLogic::isDue() const
{
    // The mark alone isn't enough: it is set when a level is reached, while the celebration may
    // still be running.
    return the<Preferences>().has(dueKey) && the<LevelUpController>().collectedLevel() >= the<UserData>().level();
}

void MenuJourneyLogic::checkJourney()
{
    if (!pendingJourney()) showBar(); // first: on any change, the pass looks whether the journey is over
    showButtons();
}

void MenuJourneyLogic::showButtons()
{
    const auto& journey = the<JourneyManager>();
    const auto social = journey.levelOf(FeatureType::social), blog = journey.levelOf(FeatureType::quorvoGram);
    const int level = the<UserData>().level();
    auto& gates = the<JourneyGates>();
    // Without a journey nothing could ever open the gates, so they stand open. With one, a feature
    // that no tier introduces stays shut.
    gates.social = !journey.isAvailable() || (social && level >= *social);
    gates.blog = !journey.isAvailable() || (social && blog && level >= *blog);
    emit gates.changed();
}

/** A level that is yet to be celebrated isn't on it: it fills afterwards. */
void MenuJourneyLogic::showBar()
{
    the<JourneyGates>().complete = the<JourneyManager>().completeJourney();
    emit the<JourneyGates>().changed();
    // With 5 seen in the journey, 7 celebrated and a user level of 8, the bar shows progress up to
    // 7.
    const int celebrated = std::clamp(the<LevelUpController>().collectedLevel(), journeyLevel(), userLevel());
    the<MenuJourneyVisual>().initVisual(journeyLevel(), celebrated);
}

// ---- the arrival

Routine MenuJourneyLogic::greet()
{
    // This also ends the greeting when there are no tiers at all, as zero claims then cover zero
    // tiers.
    if (the<JourneyManager>().completeJourney()) co_return;
    // Whoever left now would miss what the new level brings
    InputBlock block;
    if (isDue()) block = the<InputBlocker>().block(this, "experience flies to the journey");
    // The arrival steps can run again after a level-up; a flight that is still under way is
    // awaited instead of being replaced.
    if (!m_experience.running()) m_experience = flyExperience();
    co_await untilExperienceLanded();
    // Asked again, because the state may have changed during the flight.
    if (!isDue()) co_return;
    m_claim = claim(false);
    block.release();
    co_await ended(m_claim);
}

bool MenuJourneyLogic::noteExperience()
{
    // Kept per user, so that accounts on one device don't hide each other's new experience.
    const QString key = QString("User_%1_XP").arg(the<UserData>().userID());
    const int total = the<UserData>().xpTotal();
    const bool isMore = total > the<Preferences>().get<int>(key);
    if (isMore) the<Preferences>().set(key, total);
    return isMore;
}

Routine MenuJourneyLogic::flyExperience()
{
    // The total is noted before the flight begins, so a flight that is cut short isn't repeated.
    if (!noteExperience()) co_return;
    // A total of 4 gives 4, one of 2500 gives 10.
    const CurrencyAnimator::Flight stars { "experience", std::min(the<UserData>().xpTotal(), 10), {},
        the<FlightTargets>().of("journey") };
    co_await the<CurrencyAnimator>().spawnAndAnimateCurrencies(stars);
}

Routine MenuJourneyLogic::untilExperienceLanded()
{
    co_await ended(m_experience);
}

// ---- the claim

void MenuJourneyLogic::showJourneyButtonAction()
{
    // Starting another claim would overwrite the routine that is still running.
    if (pendingJourney()) return;
    the<Analytics>().desingEvent("Journey:MainButton");
    the<AudioManager>().play("Blob");
    the<MenuUIManager>().menuItemsAnalytics("JourneyProgressButton");
    m_claim = claim(true);
}

Routine MenuJourneyLogic::claim(bool tapped)
{
    InputBlock block = the<InputBlocker>().block(this, "experience flies to the journey");
    co_await untilExperienceLanded();
    block.release();

    // Read before the preference is updated below; afterwards both would be equal, and neither the
    // bar nor the dialog would have a way to go.
    const int from = journeyLevel(), to = userLevel();
    // A copy, since the wait is changed for this one request only.
    auto command = claimTiers;
    if (tapped) command.terms.wait = Wait::Indicator; // else nobody expects an answer
    const auto unlocked = co_await ask(game(), command, ServerObjectMap().put("user_level", to));
    if (!unlocked.restarts) the<Preferences>().remove(dueKey);
    if (unlocked.lost()) co_return; // the next start, level or tap asks again

    auto& bar = the<MenuJourneyVisual>();
    std::vector<ClaimedJourneyTier> claimed;
    if (unlocked) {
        claimed = takeTiers(unlocked->ids);
        showButtons(); // features fly to theirs, and a level may come without home data
        the<Preferences>().set(journeyLevelKey, to);
        bar.fillProgress(from, to);
    }
    // A tap opens the journey even if nothing was unlocked or the request was refused; an arrival
    // without new tiers ends here.
    if (claimed.empty() && !tapped) co_return;
    block = the<InputBlocker>().block(this, "the journey's bar fills", InputBlocker::noLimit);
    co_await until([&bar] { return !bar.isFilling(); });
    block.release();

    auto& dialogs = the<DialogManager>();
    // Dialogs that are already open are left to finish first.
    co_await until([&dialogs] { return !dialogs.hasAny(); });
    dialogs.spawn<JourneyDialog>(DialogShowOption::OnTop, [&](JourneyDialog& dialog) { dialog.initDialog(from, claimed); });
    co_await until([&dialogs] { return !dialogs.opened<JourneyDialog>(); });
    // Called directly, because `checkJourney()` skips the bar as long as this routine is running.
    showBar();
}

/** Tiers that the game doesn't know, or that are told twice, are skipped. */
std::vector<ClaimedJourneyTier> MenuJourneyLogic::takeTiers(const std::vector<int>& ids)
{
    auto& journey = the<JourneyManager>();
    // Comes before the loop so that the journey knows of its completion even if some ids are
    // skipped.
    journey.claimedTiers(ids);
    std::vector<ClaimedJourneyTier> claimed;
    for (int id : ids) {
        const JourneyTier* tier = journey.getJourneyTier(id);
        const auto isThis = [id](const ClaimedJourneyTier& one) { return one.tier.id == id; };
        // Ids 3, 3 and 7 grant two tiers; without this check the rewards of tier 3 would be
        // granted twice.
        if (!tier || std::ranges::any_of(claimed, isThis)) continue;
        RewardContent content { toChanges(game(), tier->getRewardDatas()), ResourceSource::JourneyProgress,
            QString("tier_level_%1").arg(tier->unlockLevel) };
        // Granted before the dialog opens, so the rewards don't depend on how far the player
        // watches it.
        content.grant = the<UserResourceManager>().grant(content.rewards);
        claimed.push_back({ *tier, content });

        const JourneyFeature* feature = journey.featureOf(*tier);
        const auto medal = feature ? feature->medal() : NewUserTournamentType::none;
        if (medal == NewUserTournamentType::Gold || medal == NewUserTournamentType::Silver)
            the<TournamentMenu>().lock(medal); // until it lands there
    }
    return claimed;
}
