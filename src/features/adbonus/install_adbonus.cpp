#include "install_adbonus.h"

#include "ads/ads.h"
#include "data/user_data.h"
#include "extra_bonus_ad_controller.h"
#include "menu/arrival_steps.h"
#include "rewards/dialog_show_reward.h"

namespace {

/** An offer tends to come in the last moments of a match, so it waits for the menu. A newer one takes its place. */
class WaitingAdBonus : public Component {
public:
    explicit WaitingAdBonus(Game& game)
        : Component(game)
    {
        connect(&the<UserData>(), &UserData::replaced, this, [this] { m_content.reset(); });
    }

    void keep(const QString& content)
    {
        m_content = content;
        the<ArrivalSteps>().runAgain();
    }

    Routine show()
    {
        const auto content = std::exchange(m_content, {});
        if (!content) co_return;
        the<DialogManager>().spawnOnce<ExtraBonusAdController>(
            DialogShowOption::OnTop, [&content](ExtraBonusAdController& popup) { popup.content = *content; });
    }

private:
    std::optional<QString> m_content;
};

}

void installAdbonus(Game& game)
{
    auto& ads = game.the<Ads>();
    auto& waiting = game.the<WaitingAdBonus>();
    QObject::connect(&ads, &Ads::extraBonusOffered, &waiting, [&waiting](const QString& content) { waiting.keep(content); });
    game.the<ArrivalSteps>().add(ArrivalStep::Offer + 5, [&waiting] { return waiting.show(); }, ArrivalSteps::Unasked);
    QObject::connect(&ads, &Ads::extraBonusRewarded, &waiting, [&game](const RewardData& reward) {
        DialogShowReward::show(game, toChanges(game, { reward }), ResourceSource::Reward, "Extra");
    });
}
