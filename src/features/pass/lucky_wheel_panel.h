#pragma once

#include "kit/wheel_spin.h"
#include "rewards/dialog_show_reward.h"

#include <QDateTime>

/** The wheel after the last tier. The server draws the prize; the wheel turns to it, and the player claims it. */
class LuckyWheelPanel : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(State state MEMBER m_state NOTIFY changed)
    Q_PROPERTY(QVariantList prizes MEMBER m_cards NOTIFY filled) ///< RewardCards
    Q_PROPERTY(QDateTime nextSpin MEMBER m_nextSpin NOTIFY changed)
    Q_PROPERTY(WheelSpin* spin MEMBER m_spin NOTIFY filled)

public:
    enum State { Waiting, Ready, Spinning, Won };
    Q_ENUM(State)

    LuckyWheelPanel();

    /** The place of a prize on a wheel, or -1. */
    static int slotOf(const std::vector<RewardData>& wheel, const RewardData& prize);

    Q_INVOKABLE void onClickSpin(); ///< or claim
    void dismiss() override;

signals:
    void changed();
    void filled();

protected:
    void start() override;

private:
    Routine spin();
    Routine claim();
    void rest();
    void enter(State state);

    State m_state = Waiting;
    int m_wheelId = -1;
    std::vector<RewardData> m_wheelRewards;
    QVariantList m_cards;
    QDateTime m_nextSpin;
    WheelSpin* m_spin = nullptr;
    RewardContent m_prize;
    Routine m_claiming;
};
