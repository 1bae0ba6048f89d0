#include "race_event_join_dialog.h"

#include "current_race.h"
#include "data/localization.h"
#include "kit/dialog_message.h"
#include "race_event_dialog.h"
#include "race_event_request_handler.h"
#include "rewards/dialog_show_reward.h"
#include "rewards/reward_card.h"

RaceEventJoinDialog::RaceEventJoinDialog()
    : BaseDialog("Race/RaceJoinView")
{
}

void RaceEventJoinDialog::start()
{
    const auto& race = the<CurrentRace>();
    const auto gift = race.joinReward();
    const QVariant minutes = !gift ? QVariant(0) : gift->duration ? QVariant(*gift->duration / 60) : QVariant("");
    m_description = the<LocalizationManager>().of("RaceEventJoinDesc", { race.data().winScore, minutes });
    if (gift) m_gift = QVariant::fromValue(RewardCard::of(game(), *gift));
    emit filled();
}

Routine RaceEventJoinDialog::join()
{
    const auto joined = co_await the<RaceEventRequestHandler>().joinRace();
    if (!joined) co_return;
    auto& race = the<CurrentRace>();
    race.set(*joined);
    if (joined->isPlayersOwn()) {
        the<DialogManager>().spawn<RaceEventDialog>();
        if (const auto gift = race.joinReward())
            DialogShowReward::show(game(),
                { .rewards = { *gift },
                    .source = ResourceSource::RaceEvent,
                    .sourceId = "JoinReward",
                    .before = RewardContent::Collected });
    } else {
        DialogMessage::show(game(), { .message = "race_missed", .title = "sorry" });
    }
    close();
}
