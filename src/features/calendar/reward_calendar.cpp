#include "reward_calendar.h"

#include "chests/gift_opening_controller.h"
#include "data/local_notifications.h"
#include "engine/clock.h"
#include "kit/audio_manager.h"
#include "kit/loading.h"
#include "link/command.h"
#include "link/home_data.h"

static const Command<> collectCalendarRewards {
    { .handler = "RewardCalendarHandler", .name = "RC_Collect", .errorPrefix = "rc_collect_error:", .pays = true },
    [](Game& game, const ServerObjectMap&, const ServerObjectMap&) {
        game.the<LocalNotificationManager>().setLocalNotification(LocalNotificationType::CalendarReward, 86400);
    },
};

static QString calendarSourceId(int day)
{
    return "Calendar_WeeklyDay_" + QString::number(day);
}

bool RewardCalendar::deserializeServerData(const ServerObjectMap& login)
{
    const bool isOffered = login.find("user_calendar_data");
    m_show.stop();
    m_data = isOffered ? CalendarData::from(login) : std::nullopt;
    return m_data || !isOffered;
}

Routine RewardCalendar::checkForShow()
{
    if (!m_data) co_return;
    m_show = present(*std::exchange(m_data, {}));
    co_await until([this] { return !m_show.running(); });
}

Routine RewardCalendar::present(CalendarData data)
{
    using enum RewardCalendarManager::Stage;
    m_dialog = the<DialogManager>().spawn<RewardCalendarManager>(
        DialogShowOption::OnTop, [&](RewardCalendarManager& dialog) { dialog.fill(game(), data); });
    connect(m_dialog, &BaseDialog::closed, this, [this] { m_dialog.clear(); });

    const auto collected = co_await ask(game(), collectCalendarRewards);
    if (!collected) co_return m_dialog ? m_dialog->close() : void();

    auto& holdings = the<UserResourceManager>();
    RewardContent today { toChanges(game(), data.weekRewards[size_t(data.weekDay - 1)]), ResourceSource::LiveEvents,
        calendarSourceId(data.weekDay) };
    today.grant = holdings.grant(today.rewards);
    std::vector<RewardData> gift;
    for (const MonthReward& reward : data.monthRewards)
        if (reward.day == data.monthDay) gift.insert(gift.end(), reward.rewards.begin(), reward.rewards.end());
    const ResourceGrant giftGrant = holdings.grant(toChanges(game(), gift));

    co_await play(Arriving, "LoadingIn", 1);
    co_await play(Arriving, "BonusStar", 2);
    co_await play(DayCollected, "RewardCalendarGainedReward", 1);
    if (isInMenu())
        co_await DialogShowReward::show(game(), today);
    else
        holdings.applyGrant(*today.grant);

    if (data.weekDay % 7 == 0 && data.weekDay < int(data.weekRewards.size())) {
        co_await play(DayCollected, {}, 1);
        co_await play(WeekTurned, "LoadingOut", 2);
    }
    co_await play(MonthAdvanced, {}, 1);
    if (!gift.empty()) co_await giveMonthGift(data.monthDay, gift, giftGrant);
    co_await play(Done, {}, 0);
}

Routine RewardCalendar::giveMonthGift(int day, std::vector<RewardData> rewards, ResourceGrant grant)
{
    co_await play(RewardCalendarManager::MonthAdvanced, "Blob", 0.5);
    co_await play(RewardCalendarManager::GiftOpened, "OpenGift02", 0.35);
    auto& holdings = the<UserResourceManager>();
    if (!isInMenu()) co_return holdings.applyGrant(grant);

    GiftOpeningController::show(
        game(), "calendar_gift", "gift_body", "gift_head", rewards, ResourceSource::LiveEvents, calendarSourceId(day));
    // The box counts its rewards from now on. Holdings that came since the collect have them already.
    if (holdings.grant({}).update != grant.update) the<HomeData>().request();
}

Routine RewardCalendar::play(RewardCalendarManager::Stage stage, QString sound, double time)
{
    if (!m_dialog) co_return;
    m_dialog->setStage(stage);
    if (!sound.isEmpty()) the<AudioManager>().play(sound);
    co_await until([this, end = clock().time() + time] { return !m_dialog || clock().time() >= end; });
}

bool RewardCalendar::isInMenu() const
{
    return the<Loading>().sceneName() == "Menu" && !the<Loading>().isFaded();
}
