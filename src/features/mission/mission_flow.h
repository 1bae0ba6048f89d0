#pragma once

#include "daily_mission.h"
#include "engine/component.h"

#include <QVariantList>

/**
 * The mission's step of the menu's arrival: it fetches the next mission, introduces it, runs the banner's slider up and
 * pays each milestone that is reached. The banner only shows what stands here.
 */
class MissionFlow : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(double sliderValue READ sliderValue NOTIFY changed) ///< in percent, as far as the player has seen it
    Q_PROPERTY(QVariantList marks READ marks NOTIFY changed) ///< of each milestone: percent, wheel, card, collected
    Q_PROPERTY(bool completed READ isCompleted NOTIFY changed)

public:
    explicit MissionFlow(Game& game);
    static MissionFlow* create(QQmlEngine* engine, QJSEngine*) { return singleFor<MissionFlow>(engine); }

    double sliderValue() const;
    QVariantList marks() const;
    bool isCompleted() const { return m_mission.isCompleted(); }

    Routine greet();
    /** With the reply itself: home data that come right behind it count the milestone already. */
    void noteCollected();
    Q_INVOKABLE void showInfo();
    Q_INVOKABLE void showWheel(int milestone);

signals:
    void changed();
    void reached(int milestone);

protected:
    void update(double delta) override;

private:
    Routine fillProgress(double percent);
    /** Time for what the banner shows. Whoever has gone on to another page isn't led back, nor kept waiting. */
    TimeWait atHome(double duration) const;
    Routine openGift();
    Routine spinWheel(int look);
    void report(const QString& what);
    bool hasEnded() const;
    QString missionId() const { return QString::number(m_mission.getDailyMission().missionId); }

    DailyMission& m_mission;
    bool m_hadEnded = false;
};
