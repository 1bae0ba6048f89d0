/*
 * Runs the wheel as a small state machine: Waiting or Ready at rest, Spinning while the server
 * draws and the wheel turns, Won until the prize is claimed. The changes of state go through
 * `enter`, which keeps the key binding and the manager's spinning flag in step. The order of
 * `State` matters, because `<= Ready` stands for being at rest.
 */
#include "lucky_wheel_panel.h"

#include "battle_pass_manager.h"
#include "battle_pass_request_handler.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "pass_log.h"
#include "rewards/reward_card.h"

LuckyWheelPanel::LuckyWheelPanel()
    : BaseDialog("Pass/LuckyWheelView")
{
}

// Gives the first match, so equal prizes share the earlier slot: on a wheel of A, B, A the prize A
// gives 0.
int LuckyWheelPanel::slotOf(const std::vector<RewardData>& wheel, const RewardData& prize)
{
    const auto slot = std::ranges::find(wheel, prize);
    return slot == wheel.end() ? -1 : int(slot - wheel.begin());
}

void LuckyWheelPanel::start()
{
    auto& pass = the<BattlePassManager>();
    if (!pass.hasLuckyWheel()) return;
    m_spin = new WheelSpin(game(), this);
    m_wheelId = pass.battlePassData().luckyWheel.id;
    m_wheelRewards = RewardData::initRewards(pass.battlePassData().luckyWheel.rewards);
    for (const RewardData& reward : m_wheelRewards)
        m_cards << QVariant::fromValue(RewardCard::of(game(), reward));
    emit filled();
    rest();

    the<AudioManager>().playLoop("Chime");
    // The flag is cleared here too, so that a close which doesn't come through `dismiss` can't
    // leave it set.
    connect(this, &BaseDialog::closed, this, [this, &pass] {
        the<AudioManager>().stopLoop();
        pass.luckyWheelIsSpinning = false;
    });
    connect(&pass, &BattlePassManager::battlePassDataUpdated, this, [this] {
        // New data must not throw back a spin or a prize that waits; `claim` ends with `rest` and
        // catches up then.
        if (m_state <= Ready) rest();
    });
}

void LuckyWheelPanel::enter(State state)
{
    m_state = state;
    keyBinded = state <= Ready;
    the<BattlePassManager>().luckyWheelIsSpinning = state > Ready;
    emit changed();
}

void LuckyWheelPanel::rest()
{
    const auto& pass = the<BattlePassManager>();
    m_nextSpin = pass.nextSpinTime().addSecs(2); // so it never stands at zero before a wheel that won't turn
    enter(pass.canSpinLuckyWheel() ? Ready : Waiting);
}

void LuckyWheelPanel::onClickSpin()
{
    if (m_state == Ready) spin();
    // The state stays Won while the reward dialog is open, so a second tap has to be stopped by
    // the running claim.
    if (m_state == Won && !m_claiming.running()) m_claiming = claim();
}

Routine LuckyWheelPanel::spin()
{
    enter(Spinning);
    the<Analytics>().desingEvent("BattlePass:Buttons:LuckyWheel:Spin");
    const auto spun = co_await the<BattlePassRequestHandler>().spinLuckyWheel(m_wheelId);
    const auto prize = spun ? RewardData::newFrom(spun->reward) : std::nullopt;
    // Covers a failed request as well as a reward that can't be read. `rest` then asks the manager
    // again whether a spin is possible.
    if (!prize) {
        the<BattlePassRequestHandler>().explain(spun);
        co_return rest();
    }

    m_prize = { toChanges(game(), { *prize }), ResourceSource::BattlePass, "LuckyWheel" };
    // `grant` is called before the wheel turns, so it doesn't depend on the animation or on the
    // player's tap.
    m_prize.grant = the<UserResourceManager>().grant(m_prize.rewards);
    if (const int slot = slotOf(m_wheelRewards, *prize); slot >= 0) {
        co_await m_spin->to(slot, int(m_wheelRewards.size()));
        enter(Won);
    } else { // the wheel would point at something else
        qCInfo(passLog) << "Reward not found";
        m_claiming = claim();
    }
}

Routine LuckyWheelPanel::claim()
{
    // Only a prize that the wheel has pointed at counts as collected beforehand; one without a
    // slot comes here while still Spinning.
    if (m_state == Won) m_prize.before = RewardContent::Collected;
    co_await DialogShowReward::show(game(), std::exchange(m_prize, {}));
    rest();
}

void LuckyWheelPanel::dismiss()
{
    if (m_state <= Ready) return close();
    DialogMessage::show(game(), { .message = m_state == Spinning ? "lucky_wheel_is_spinning" : "reward_not_claimed" });
}
