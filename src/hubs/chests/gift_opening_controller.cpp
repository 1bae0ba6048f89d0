#include "gift_opening_controller.h"

#include "engine/input_blocker.h"
#include "kit/audio_manager.h"

GiftOpeningController::GiftOpeningController()
    : BaseDialog("Chests/GiftOpeningView")
{
    keyBinded = false;
}

void GiftOpeningController::show(Game& game, const QString& title, const QString& body, const QString& head,
    const std::vector<RewardData>& rewards, ResourceSource source, const QString& sourceId)
{
    show(game, title, body, head, { toChanges(game, rewards), source, sourceId });
}

void GiftOpeningController::show(
    Game& game, const QString& title, const QString& body, const QString& head, RewardContent content)
{
    if (!content.grant) content.grant = game.the<UserResourceManager>().grant(content.rewards);
    game.the<DialogManager>().spawn<GiftOpeningController>(DialogShowOption::OnTop, [&](GiftOpeningController& gift) {
        gift.m_title = title;
        gift.m_body = body;
        gift.m_head = head;
        connect(&gift, &BaseDialog::closed, &gift, [&game, &gift, content] {
            if (gift.m_opening) return (void)DialogShowReward::show(game, content);
            game.the<AudioManager>().stopLoop(); // it is given up with all dialogs
            game.the<UserResourceManager>().applyGrant(*content.grant);
        });
    });
    game.the<AudioManager>().play("FastEnter");
    game.the<AudioManager>().playLoop("Chime");
}

void GiftOpeningController::collect()
{
    if (!m_opening) unwrap();
}

Routine GiftOpeningController::unwrap()
{
    m_opening = true;
    emit openingChanged();
    the<AudioManager>().play("OpenGift02");
    the<AudioManager>().stopLoop();
    const InputBlock block = the<InputBlocker>().block(this, "a gift opens");
    co_await seconds(1.1);
    close();
}
