/*
 * Plays the daily mission's part of the menu's arrival and tells the banner what to show of it.
 * greet() is the trunk: it replaces an ended mission, introduces a new one, then lets the slider
 * run up to each due milestone and opens its gift or wheel. Both ask the server with the same
 * command, whose handler calls noteCollected(); the index moved on there is how the loop in
 * greet() learns that a milestone is settled. What the slider has shown is kept in the
 * preferences, so progress made elsewhere is caught up at the next arrival.
 */
#include "mission_flow.h"

#include "data/lookup.h"
#include "data/network_time.h"
#include "data/reward_json.h"
#include "engine/input_blocker.h"
#include "engine/preferences.h"
#include "kit/audio_manager.h"
#include "link/analytics.h"
#include "link/command.h"
#include "menu/arrival_steps.h"
#include "menu/menu_carousel.h"
#include "menu/menu_ui_manager.h"
#include "mission_dialogs.h"
#include "rewards/dialog_show_reward.h"
#include "rewards/reward_card.h"

#include <QMetaEnum>
#include <QPointer>

namespace {

// Only the rewards are required. Without a spin result spinWheel() leaves out the turning and goes
// straight on to the reward.
struct MissionPrize {
    QString text; ///< {"gem": 20}
    std::optional<int> spinResult;

    template <class Fields> void fields(Fields& field)
    {
        field(required("rewards"), text);
        field("spin_result_idx", spinResult);
    }
};

// The status may be absent; updateData() then gets a default-constructed one.
struct NextMission {
    dailyMissionClass mission;
    userDailyMissionStatusClass status;

    template <class Fields> void fields(Fields& field)
    {
        field(required("dailyMission"), mission);
        field("userDailyMissionCurrentStatus", status);
    }
};

}

// The handler only counts the milestone. The prize itself is left to openGift() and spinWheel(),
// which read it from the reply.
static const Command<MissionPrize> collectDailyMissionReward {
    { .handler = "DailyMission",
        .name = "DM_CollectReward",
        .test = ErrorTest::SuccessFlag,
        .errorPrefix = "dm_collect_reward_error:",
        .sendsUserId = true,
        .wait = Wait::Indicator,
        .pays = true },
    [](Game& game, const MissionPrize&, const ServerObjectMap&) { game.the<MissionFlow>().noteCollected(); },
};
static const Command<NextMission> reloadDailyMissionData {
    { .handler = "DailyMission",
        .name = "DM_ReloadMissionData",
        .test = ErrorTest::SuccessFlag,
        .errorPrefix = "dm_reload_mission_data_error:",
        .sendsUserId = true },
    [](Game& game, const NextMission& next, const ServerObjectMap&) {
        game.the<DailyMission>().setDailyMission(next.mission);
        game.the<DailyMission>().updateData(next.status);
        // Comes last, when mission and status are both the new ones.
        game.the<MenuCarousel>().refresh();
    },
};

// Each mission has its own key, so mission 7 reads sliderCurrentValue_7 and a new one begins with
// nothing stored.
static QString sliderKey(int mission)
{
    return "sliderCurrentValue_" + QString::number(mission);
}

/** By which analytics know this wheel, whatever it looks like. */
static constexpr int reportedWheel = 1;

// A chest with id 3 is reported twice, as Chest:Gain:Chest3 and as Wheel:1:Reward:Chest3; a
// dice_token only as Wheel:1:Reward:token. Other types go by their enumerator's name.
static void reportWheelPrize(Analytics& analytics, const RewardData& prize)
{
    const bool isChest = prize.type == RewardType::chest;
    const QString label = isChest              ? "Chest" + QString::number(prize.id)
        : prize.type == RewardType::dice_token ? "token"
                                               : QString(QMetaEnum::fromType<RewardType>().valueToKey(int(prize.type)));
    if (isChest) analytics.desingEvent("Chest:Gain:" + label, prize.amount);
    analytics.desingEvent(QStringLiteral("Wheel:%1:Reward:%2").arg(reportedWheel).arg(label), prize.amount);
}

MissionFlow::MissionFlow(Game& game)
    : Component(game)
    , m_mission(game.the<DailyMission>())
{
    connect(&m_mission, &DailyMission::changed, this, &MissionFlow::changed);
}

// ---- what shows

double MissionFlow::sliderValue() const
{
    // With 40 stored and 70 passed the slider stays at 40 until fillProgress() stores more; with
    // 40 stored and 10 passed it shows 10.
    const double shown = the<Preferences>().get<double>(sliderKey(m_mission.getDailyMission().id));
    return isCompleted() ? 100 : std::min(shown, m_mission.passedPercent()); // or less, on a new day
}

QVariantList MissionFlow::marks() const
{
    // The list's size before the append is the index of the stone at hand: with a last collected
    // index of 1, stones 0 and 1 are collected and stone 2 isn't.
    QVariantList marks;
    for (const mileStoneClass& stone : m_mission.getDailyMission().mileStone)
        marks << QVariantMap { { "percent", stone.percent }, { "wheel", stone.reward().type == RewardType::wheel },
            { "card", QVariant::fromValue(RewardCard::of(game(), stone.reward())) },
            { "collected", marks.size() <= m_mission.userDailyMissionStatus().lastCollectedRewardIdx } };
    return marks;
}

void MissionFlow::showInfo()
{
    the<DialogManager>().spawnOnce<DailyMissionsInfoController>();
}

void MissionFlow::showWheel(int milestone)
{
    const auto stone = elementAt(m_mission.getDailyMission().mileStone, milestone);
    if (!stone) return; // a new day's mission has come under the finger
    the<DialogManager>().spawnOnce<WheelOfFortune>(DialogShowOption::OnTop,
        [&](WheelOfFortune& wheel) { wheel.init(game(), stone->reward().id, WheelOfFortune::Preview); });
}

// ---- the step

bool MissionFlow::hasEnded() const
{
    // Without a valid end time a mission doesn't end. The moment of the end itself already counts
    // as ended.
    const QDateTime& end = m_mission.getDailyMission().endTime;
    return end.isValid() && the<NetworkTime>().now().toMSecsSinceEpoch() >= end.toMSecsSinceEpoch();
}

void MissionFlow::update(double)
{
    // Acts only on the change from running to ended, not on each update after it. A new mission
    // sets the flag back, which arms it for the next end.
    const bool hadEnded = std::exchange(m_hadEnded, hasEnded());
    if (m_hadEnded && !hadEnded) the<ArrivalSteps>().runAgain();
}

Routine MissionFlow::greet()
{
    auto& steps = the<ArrivalSteps>();
    // The old mission is exchanged before anything of it is shown. Without a reply the whole step
    // ends here.
    if (hasEnded()) {
        if (!co_await ask(game(), reloadDailyMissionData)) co_return;
        co_await steps.untilFree();
    }
    if (m_mission.getDailyMission().count <= 0) co_return;
    // Clears what the previous id left behind: mission 8 removes the key of mission 7.
    if (const QString last = sliderKey(m_mission.getDailyMission().id - 1); the<Preferences>().has(last))
        the<Preferences>().remove(last);
    if (!m_mission.isInitialDialogShowed() && m_mission.hasTitle()) {
        // Noted before the dialog opens, so that a step run again during the waits doesn't
        // introduce the mission twice.
        m_mission.setInitialDialogShowed(true);
        showInfo();
        report("Started");
        co_await steps.untilFree();
    }

    // With milestones at 30 and 60 due and 70 passed, the slider stops at 30, then at 60, and runs
    // to 70 after the loop.
    while (const std::optional<int> due = m_mission.dueMilestone()) {
        // A copy, because the mission may be replaced during the waits below, and a reference into
        // its milestones would then dangle.
        const mileStoneClass stone = m_mission.getDailyMission().mileStone[size_t(*due)];
        {
            // The block ends with this scope; gift and wheel need the player's taps.
            const InputBlock block = the<InputBlocker>().block(this, "a milestone is reached");
            co_await fillProgress(stone.percent);
            emit reached(*due);
            the<AudioManager>().play("ShopOK");
            co_await atHome(1.1);
        }
        the<AudioManager>().play("OpenGift");
        co_await (stone.reward().type == RewardType::wheel ? spinWheel(stone.reward().id) : openGift());
        if (m_mission.dueMilestone() == due) co_return; // no answer: the home data will tell, and start this anew
        co_await steps.untilFree();
    }
    co_await fillProgress(m_mission.passedPercent());
}

Routine MissionFlow::fillProgress(double percent)
{
    // Nothing moves, and nothing is waited for, when the slider already stands there or beyond.
    if (sliderValue() >= percent) co_return;
    auto& carousel = the<MenuCarousel>();
    carousel.moveTo("mission"); // progress comes before all other banners
    co_await atHome(1);
    carousel.moveTo("mission"); // it may have gone on by itself
    // Stored before changed() is emitted, since the banner then reads sliderValue(), which takes
    // it from here.
    the<Preferences>().set(sliderKey(m_mission.getDailyMission().id), percent);
    for (const double delay : { 0.0, 0.17, 0.34 })
        the<AudioManager>().play("Blob", delay);
    emit changed();
    co_await atHome(0.5);
}

TimeWait MissionFlow::atHome(double duration) const
{
    // Judged once, as the wait begins; a later change of tab doesn't shorten it.
    return seconds(the<MenuUIManager>().currentTab() == MenuUIManager::Home ? duration : 0);
}

/** The back key only skips the unwrapping. */
Routine MissionFlow::openGift()
{
    // The pointer turns null when the dialog is destroyed, so it is tested again after each wait.
    // The prize is asked for in either case.
    const QPointer gift = the<DialogManager>().spawn<DailyMissionsGiftController>();
    co_await until([&] { return !gift || gift->isOpening(); });
    if (gift) co_await seconds(1.1);
    const auto prize = co_await ask(game(), collectDailyMissionReward);
    if (gift) gift->close();
    if (!prize) co_return;
    co_await DialogShowReward::show(
        game(), toChanges(game(), getRewardsFromJson(prize->text)), ResourceSource::Mission, missionId());
}

Routine MissionFlow::spinWheel(int look)
{
    auto& analytics = the<Analytics>();
    auto& preferences = the<Preferences>();
    // The wheel counts as gained once, however often it is left unspun and offered again. The key
    // goes when it is spun.
    const QString gainedKey = "gained_daily_missions_wheel_" + QString::number(m_mission.getDailyMission().id);
    if (!preferences.has(gainedKey)) analytics.sourceEvent(Currency::wheel, 1, ResourceSource::Mission, missionId());
    preferences.set(gainedKey, 1);
    report("Compeleted");

    const QPointer wheel = the<DialogManager>().spawn<WheelOfFortune>(
        DialogShowOption::OnTop, [&](WheelOfFortune& made) { made.init(game(), look, WheelOfFortune::Ready); });
    co_await until([&] { return !wheel || wheel->state() == WheelOfFortune::Spun; });
    // Closed without a spin, nothing is claimed: the milestone stays due, and greet() ends its
    // step.
    if (!wheel) co_return;
    preferences.remove(gainedKey);
    const auto prize = co_await ask(game(), collectDailyMissionReward);
    if (!prize) co_return wheel ? wheel->close() : void();

    const std::vector<RewardData> rewards = getRewardsFromJson(prize->text);
    RewardContent won { toChanges(game(), rewards), ResourceSource::Reward, "Wheel" + QString::number(reportedWheel) };
    // Granted before the wheel turns, so that the grant doesn't hang on the dialog staying open
    // until the end.
    won.grant = the<UserResourceManager>().grant(won.rewards);
    analytics.desingEvent(QStringLiteral("Wheel:%1:Spined").arg(reportedWheel));
    if (!rewards.empty()) reportWheelPrize(analytics, rewards.front());
    analytics.sinkEvent(Currency::wheel, 1, ResourceSource::Mission, missionId());

    if (wheel && prize->spinResult) co_await ended(wheel->spinTo(*prize->spinResult));
    if (wheel) wheel->close();
    co_await DialogShowReward::show(game(), won);
}

void MissionFlow::noteCollected()
{
    // Works on a copy and hands it back through updateData(). The index is raised first, so after
    // 0 the report says CollectReward:1.
    userDailyMissionStatusClass status = m_mission.userDailyMissionStatus();
    report("CollectReward:" + QString::number(++status.lastCollectedRewardIdx));
    m_mission.updateData(status);
}

void MissionFlow::report(const QString& what)
{
    the<Analytics>().desingEvent("Mission:" + missionId() + ':' + what);
}
