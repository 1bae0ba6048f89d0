#pragma once

#include "reward_calendar_manager.h"
#include "rewards/dialog_show_reward.h"

#include <QPointer>

/**
 * Keeps the calendar of a login until it has been shown, collects its day and hands out the gifts. That goes on when the
 * player closes the calendar early: the gifts then come without the show.
 */
class RewardCalendar : public Component {
    Q_OBJECT

public:
    using Component::Component;

    /** A login without a calendar clears that of the one before. */
    bool deserializeServerData(const ServerObjectMap& login);
    Routine checkForShow();

private:
    Routine present(CalendarData data);
    Routine layOut();
    Routine giveMonthGift(QString look, RewardContent content);
    /** Takes no time, and makes no sound, once the calendar is closed. */
    Routine play(RewardCalendarManager::Stage stage, QString sound, double time);
    bool isInMenu() const;

    std::optional<CalendarData> m_data;
    QPointer<RewardCalendarManager> m_dialog;
    Routine m_show, m_layingOut;
};
