#pragma once

#include "calendar_data.h"
#include "kit/base_dialog.h"

#include <QVariantList>

/** The calendar on the screen. `RewardCalendar` leads it through the day's gifts. */
class RewardCalendarManager : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList days MEMBER m_days NOTIFY filled) ///< the cards of each, over all weeks
    Q_PROPERTY(QVariantList gifts MEMBER m_gifts NOTIFY filled) ///< of the month: day, look, cards, opened
    Q_PROPERTY(int weekDay MEMBER m_weekDay NOTIFY filled)
    Q_PROPERTY(int monthDay MEMBER m_monthDay NOTIFY filled)
    Q_PROPERTY(Stage stage MEMBER m_stage NOTIFY stageChanged)

public:
    /** How far the show has come. */
    enum Stage : int { Arriving, DaysShown, DayCollected, WeekTurned, MonthAdvanced, GiftGained, GiftOpened, Done };
    Q_ENUM(Stage)

    RewardCalendarManager();

    void fill(Game& game, const CalendarData& data);
    void setStage(Stage stage);

signals:
    void filled();
    void stageChanged();
    void hurried(); ///< by a tap, while the leaves are laid out

private:
    QVariantList m_days, m_gifts;
    int m_weekDay = 1, m_monthDay = 1;
    Stage m_stage = Arriving;
};
