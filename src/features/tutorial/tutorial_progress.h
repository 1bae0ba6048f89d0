#pragma once

#include "kit/base_dialog.h"
#include "lessons.h"

/** Between two lessons: how far the player has come, and what they may call themselves now. */
class TutorialProgress : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int lesson MEMBER lesson NOTIFY changed)
    Q_PROPERTY(QString before MEMBER before NOTIFY changed)
    Q_PROPERTY(QString after MEMBER after NOTIFY changed)
    Q_PROPERTY(bool replay MEMBER replay NOTIFY changed)
    Q_PROPERTY(int lessons READ lessons CONSTANT) ///< there are so many …
    Q_PROPERTY(int reached READ reached NOTIFY changed) ///< … and so many are over
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString button READ button NOTIFY changed)
    Q_PROPERTY(bool ready READ isReady NOTIFY changed) ///< for the button

public:
    TutorialProgress()
        : BaseDialog("Tutorial/TutorialProgressView")
    {
    }

    int lesson = 0; ///< the one that is over
    QString before, after; ///< the player's titles, as keys of texts
    bool replay = false;

    int lessons() const { return int(Lesson::all().size()); }
    int reached() const { return lesson + m_moved; }
    QString title() const { return m_arrived ? after : before; }
    QString button() const { return replay && isLast() ? "exit" : "next"; }
    bool hasArrived() const { return m_arrived; }
    bool isReady() const { return m_arrived && !awaitsReward(); }

signals:
    void changed();

protected:
    void start() override;

private:
    bool isLast() const { return lesson + 1 == lessons(); }
    bool awaitsReward() const { return isLast() && !replay; } ///< which closes it
    Routine move();

    bool m_moved = false, m_arrived = false;
};
