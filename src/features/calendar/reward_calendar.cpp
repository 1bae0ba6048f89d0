/*
 * Plays a login's calendar as a timed show while the server collects the day. The data wait in
 * `m_data` until `checkForShow` takes them; `present` then opens the dialog, runs `layOut` beside
 * the request and hands out the rewards stage by stage. The waits of the stages go through `play`,
 * which returns at once when `m_dialog` is gone, so closing the calendar hastens the rest instead
 * of cancelling it.
 */
#include "reward_calendar.h"

#include "chests/gift_opening_controller.h"
#include "data/local_notifications.h"
#include "data/tutorial_controller.h"
#include "engine/clock.h"
#include "kit/audio_manager.h"
#include "kit/loading.h"
#include "kit/toast.h"
#include "link/command.h"

static const Command<> collectCalendarRewards {
    { .handler = "RewardCalendarHandler", .name = "RC_Collect", .errorPrefix = "rc_collect_error:", .pays = true },
    [](Game& game, const ServerObjectMap&, const ServerObjectMap&) {
        game.the<LocalNotificationManager>().setLocalNotification(LocalNotificationType::CalendarReward, 86400);
    },
};

/** What the server has just granted for a day of either track. */
static RewardContent calendarContent(Game& game, const std::vector<RewardData>& rewards, int day)
{
    RewardContent content { toChanges(game, rewards), ResourceSource::LiveEvents,
        "Calendar_WeeklyDay_" + QString::number(day) };
    // The grant is made ahead of any show; where no show runs, `applyGrant` settles it.
    content.grant = game.the<UserResourceManager>().grant(content.rewards);
    return content;
}

bool RewardCalendar::deserializeServerData(const ServerObjectMap& login)
{
    const bool isOffered = login.find("user_calendar_data");
    // A show still running belongs to the login before. The result is false only when a calendar
    // was sent but couldn't be used.
    m_show.stop();
    m_data = isOffered ? CalendarData::from(login) : std::nullopt;
    return m_data || !isOffered;
}

Routine RewardCalendar::checkForShow()
{
    // During the tutorial the data stay in `m_data`, so a later call can still show them.
    if (!m_data || !the<TutorialController>().isFinished()) co_return;
    // Taking the data out makes sure that one login is shown once, even if collecting fails.
    m_show = present(*std::exchange(m_data, {}));
    co_await until([this] { return !m_show.running(); });
}

Routine RewardCalendar::present(CalendarData data)
{
    using enum RewardCalendarManager::Stage;
    m_dialog = the<DialogManager>().spawn<RewardCalendarManager>(
        DialogShowOption::OnTop, [&](RewardCalendarManager& dialog) { dialog.fill(game(), data); });
    connect(m_dialog, &BaseDialog::closed, this, [this] {
        // Cleared on closing, not when the object is destroyed, so that `play` sees at once that
        // the calendar is gone.
        m_dialog.clear();
        the<AudioManager>().play("LoadingOut", 0.2);
    });
    connect(m_dialog, &RewardCalendarManager::hurried, this, [this] {
        m_layingOut.stop();
        play(DaysShown, {}, 0); // does nothing when the calendar has closed under the finger
    });

    // Not awaited here, so the request runs while the leaves are laid out.
    m_layingOut = layOut();
    const auto collected = co_await ask(game(), collectCalendarRewards);
    if (!collected) {
        if (!m_dialog) co_return;
        if (!collected.restarts) the<Toast>().show("no_answer");
        co_return m_dialog->close();
    }

    RewardContent today = calendarContent(game(), data.weekRewards[size_t(data.weekDay - 1)], data.weekDay);
    today.before = RewardContent::Seen; // on its leaf
    // Today's gifts get their grants before the next wait, so closing the calendar can't lose
    // them.
    std::vector<std::pair<QString, RewardContent>> gifts;
    for (const MonthReward& gift : data.monthRewards)
        if (gift.day == data.monthDay) gifts.emplace_back(gift.look, calendarContent(game(), gift.rewards, gift.day));

    // A quick answer waits here for the leaves, unless a tap or closing has cut that short.
    co_await ended(m_layingOut);
    co_await play(DayCollected, "RewardCalendarGainedReward", 1);
    if (isInMenu())
        co_await DialogShowReward::show(game(), today);
    else
        the<UserResourceManager>().applyGrant(*today.grant);

    // Turns the page after a full row if another follows: with 14 days, day 7 turns it and day 14
    // doesn't.
    if (data.weekDay % 7 == 0 && data.weekDay < int(data.weekRewards.size())) {
        co_await play(DayCollected, {}, 1);
        co_await play(WeekTurned, {}, 0.5);
        co_await play(WeekTurned, "LoadingOut", 0.3);
        co_await play(WeekTurned, "BonusStar", 1.2);
    }
    co_await play(MonthAdvanced, {}, 1);
    for (const auto& [look, content] : gifts)
        co_await giveMonthGift(look, content);
    co_await play(GiftOpened, {}, 1);
    co_await play(Done, {}, 0);
}

Routine RewardCalendar::layOut()
{
    using enum RewardCalendarManager::Stage;
    co_await play(Arriving, "LoadingIn", 1);
    co_await play(DaysShown, {}, 0.8);
    co_await play(DaysShown, "BonusStar", 2.7);
}

// Takes its arguments by value, because the routine still needs them after its pauses.
Routine RewardCalendar::giveMonthGift(QString look, RewardContent content)
{
    using enum RewardCalendarManager::Stage;
    co_await play(GiftGained, "Blob", 0.5);
    co_await play(GiftOpened, "OpenGift02", 0.35);
    if (!isInMenu()) co_return the<UserResourceManager>().applyGrant(*content.grant);
    GiftOpeningController::show(game(), "calendar_gift", look + "_body", look + "_head", content);
    co_await play(GiftOpened, {}, 3);
}

Routine RewardCalendar::play(RewardCalendarManager::Stage stage, QString sound, double time)
{
    if (!m_dialog) co_return;
    m_dialog->setStage(stage);
    if (!sound.isEmpty()) the<AudioManager>().play(sound);
    // The end is fixed when the wait begins, and closing the calendar ends it early. A time of 0
    // merely sets the stage.
    co_await until([this, end = clock().time() + time] { return !m_dialog || clock().time() >= end; });
}

bool RewardCalendar::isInMenu() const
{
    return the<Loading>().sceneName() == "Menu" && !the<Loading>().isFaded();
}
