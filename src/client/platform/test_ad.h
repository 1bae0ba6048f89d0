#pragma once

#include "ad_network.h"
#include "kit/base_dialog.h"

/** The stand-in's ad: a few seconds of our own pictures. It can be closed at any time, and rewards who has seen it all. */
class TestAd : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool rewarded MEMBER rewarded NOTIFY changed)
    Q_PROPERTY(int duration MEMBER duration CONSTANT)
    Q_PROPERTY(int secondsLeft MEMBER m_secondsLeft NOTIFY changed)

public:
    TestAd();

    static constexpr int duration = 5; ///< seconds
    bool rewarded = true; ///< of its kind

    Outcome<AdEnd> end() const { return m_end.outcome(); }

signals:
    void changed();

protected:
    void start() override { play(); }

private:
    Routine play();

    int m_secondsLeft = duration;
    Promise<AdEnd> m_end;
};
