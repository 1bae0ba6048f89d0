#include "mission_dialogs.h"

#include "daily_mission.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "menu/arrival_steps.h"
#include "rewards/reward_card.h"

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
    for (const MissionReward& prize : game.the<DailyMission>().getDailyMission().fortuneWheelRewards) {
        RewardCard card = RewardCard::of(game, prize.reward());
        if (card.chest)
            card = { .picture = card.picture, .amount = prize.reward().amount }; // a slice has no room for its name
        m_prizes << QVariant::fromValue(card);
    }
    m_wheelID = wheelID;
    m_spin = new WheelSpin(game, this);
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
    if (m_state == Ready) return setState(Spun);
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
    constexpr double skipped = 1; // it starts with a jerk
    co_await m_spin->to(prizeIndex, int(m_prizes.size()), skipped);
    co_await seconds(1);
}
