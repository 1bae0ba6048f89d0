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
#include "pages/dialog_rate.h"
#include "rewards/currency_animator.h"

static constexpr char journeyLevelKey[] = "JourneyLevel";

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
    the<DialogManager>().addBusyCondition([this] { return m_claim.running(); });
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] { m_claim.stop(); });
    connect(&the<HomeData>(), &HomeData::received, this, &MenuJourneyLogic::checkJourney);
    connect(&the<LevelUpController>(), &LevelUpController::leveledUp, this, [this] {
        m_leveledUp = true;
        the<ArrivalSteps>().runAgain();
    });
}

int MenuJourneyLogic::userLevel() const
{
    return std::min(the<UserData>().level(), the<JourneyManager>().maxLevel());
}

int MenuJourneyLogic::journeyLevel() const
{
    const int stored = the<Preferences>().get<int>(journeyLevelKey);
    return std::min(userLevel(), stored > 0 ? stored : the<JourneyManager>().claimedLevel());
}

void MenuJourneyLogic::checkJourney()
{
    const auto& journey = the<JourneyManager>();
    const auto social = journey.levelOf("social"), blog = journey.levelOf("quorvoGram");
    const int level = the<UserData>().level();
    auto& gates = the<JourneyGates>();
    gates.complete = journey.completeJourney();
    gates.social = journey.tiers.empty() || (social && level >= *social);
    gates.blog = journey.tiers.empty() || (social && blog && level >= *blog);
    emit gates.changed();
    setSliderState(journeyLevel());
}

void MenuJourneyLogic::setSliderState(int journeyLevel)
{
    const auto& journey = the<JourneyManager>();
    const JourneyTier* next = journey.getNextTier(journeyLevel);
    if (!next) return;
    const int previous = journey.previousTierLevel(journeyLevel);
    m_span = next->unlockLevel - previous;
    m_progress = std::min(next->unlockLevel, userLevel()) - previous;
    const auto rewards = next->getRewardDatas();
    const JourneyFeature* feature = journey.featureOf(*next);
    m_picture = feature ? feature->picture() : rewards.empty() ? QString() : rewards.front().icon();
    if (m_picture.isEmpty()) m_picture = "parcel";
    emit changed();
}

Routine MenuJourneyLogic::greet()
{
    const bool leveledUp = std::exchange(m_leveledUp, false);
    if (the<JourneyManager>().completeJourney()) co_return;
    flyExperience();
    if (!leveledUp) co_return;
    m_claim = claim(false);
    co_await ended(m_claim);
}

Routine MenuJourneyLogic::askForRating()
{
    if (the<JourneyManager>().completeJourney()) DialogRate::showIfWanted(game());
    co_return;
}

Routine MenuJourneyLogic::flyExperience()
{
    const QString key = QString("User_%1_XP").arg(the<UserData>().userID());
    const int total = the<UserData>().xpTotal();
    if (total <= the<Preferences>().get<int>(key)) co_return;
    the<Preferences>().set(key, total);
    const CurrencyAnimator::Flight stars { "experience", std::min(total, 10), {}, the<FlightTargets>().of("exp") };
    co_await the<CurrencyAnimator>().spawnAndAnimateCurrencies(stars);
}

void MenuJourneyLogic::showJourneyButtonAction()
{
    if (m_claim.running()) return;
    the<Analytics>().desingEvent("Journey:MainButton");
    the<AudioManager>().play("Blob");
    the<MenuUIManager>().menuItemsAnalytics("JourneyProgressButton");
    m_claim = claim(true);
}

Routine MenuJourneyLogic::claim(bool tapped)
{
    const int from = journeyLevel(), to = userLevel();
    const auto unlocked = co_await ask(game(), claimTiers, ServerObjectMap().put("user_level", to));
    if (!unlocked) co_return; // the next level or tap asks again

    auto& journey = the<JourneyManager>();
    std::vector<JourneyTier> claimed;
    for (int id : unlocked->ids)
        if (const JourneyTier* tier = journey.getJourneyTier(id)) {
            claimed.push_back(*tier);
            journey.claims.push_back({ id });
        }
    the<Preferences>().set(journeyLevelKey, to);
    if (!claimed.empty()) {
        the<HomeData>().request(); // the rewards are held from now on, however far their presentation gets
        const InputBlock block = the<InputBlocker>().block(this, "the journey's bar fills");
        setSliderState(from);
        co_await seconds(0.7);
    }
    checkJourney();
    if (claimed.empty() && !tapped) co_return;
    the<DialogManager>().spawnOnce<JourneyDialog>(
        DialogShowOption::ShowAfterAll, [from, claimed](JourneyDialog& dialog) { dialog.initDialog(from, claimed); });
}
