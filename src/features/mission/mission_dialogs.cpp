#include "mission_dialogs.h"

#include "daily_mission.h"
#include "engine/clock.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "menu/arrival_steps.h"
#include "rewards/reward_card.h"

#include <QEasingCurve>

DailyMissionsInfoController::DailyMissionsInfoController()
    : BaseDialog("Mission/MissionInfoView")
{
}

DailyMissionsGiftController::DailyMissionsGiftController()
    : BaseDialog("Chests/GiftOpeningView")
{
}

void DailyMissionsGiftController::collect()
{
    if (std::exchange(m_opening, true)) return;
    keyBinded = false;
    the<AudioManager>().play("OpenGift02");
    emit openingChanged();
}

WheelOfFortune::WheelOfFortune()
    : BaseDialog("Mission/WheelView")
{
}

void WheelOfFortune::init(Game& game, int wheelID, State state)
{
    for (const MissionReward& prize : game.the<DailyMission>().getDailyMission().fortuneWheelRewards)
        m_prizes << QVariant::fromValue(RewardCard::of(game, prize.reward()));
    m_wheelID = wheelID;
    setState(state);
}

void WheelOfFortune::setState(State state)
{
    m_state = state;
    keyBinded = state == Preview;
    emit changed();
}

void WheelOfFortune::onStopClicked()
{
    if (m_state == Ready) return setState(Asking);
    if (m_state != Preview) return;
    const auto& mission = the<DailyMission>();
    if (mission.dueMilestone()) { // an earlier try has come to nothing
        the<ArrivalSteps>().runAgain();
        return close();
    }
    DialogMessage::show(
        game(), { .message = mission.isCompleted() ? "wheel_ended_info" : "wheel_info", .title = "attention" });
}

Routine WheelOfFortune::spinTo(int prizeIndex)
{
    static constexpr double duration = 5, skipped = 1; // it starts at full speed
    const double target = 1440 + 360.0 * prizeIndex / double(std::max<qsizetype>(1, m_prizes.size()));
    const QEasingCurve curve(QEasingCurve::OutCubic);
    setState(Spinning);
    the<AudioManager>().play("Spinning");
    for (const double began = clock().time() - skipped; m_angle != target;) {
        m_angle = target * curve.valueForProgress((clock().time() - began) / duration);
        emit turned();
        co_await nextFrame();
    }
    setState(Stopped);
    co_await seconds(1);
}
