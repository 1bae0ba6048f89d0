/*
 * Holds the calendar's contents and its current stage for the view; it is filled for the show and
 * then led on from outside through `setStage`.
 */
#include "reward_calendar_manager.h"

#include "rewards/reward_card.h"

RewardCalendarManager::RewardCalendarManager()
    : BaseDialog("Calendar/CalendarView")
{
    closeTime = 0.6;
}

void RewardCalendarManager::fill(Game& game, const CalendarData& data)
{
    const auto cardsOf = [&game](const std::vector<RewardData>& rewards) {
        QVariantList cards;
        for (const RewardData& reward : rewards)
            cards << QVariant::fromValue(RewardCard::of(game, reward));
        // Wrapped, because appending a bare list would join its cards to the others: two days of
        // two cards would become four entries.
        return QVariant(cards);
    };
    for (const auto& rewards : data.weekRewards)
        m_days << cardsOf(rewards);
    for (const MonthReward& gift : data.monthRewards)
        m_gifts << QVariantMap { { "day", gift.day }, { "look", gift.look }, { "cards", cardsOf(gift.rewards) },
            { "opened", gift.opened } };
    m_weekDay = data.weekDay;
    m_monthDay = data.monthDay;
}

void RewardCalendarManager::setStage(Stage stage)
{
    // Signals even when the stage stays the same, as `RewardCalendar` sets some stages several
    // times running.
    m_stage = stage;
    emit stageChanged();
}
