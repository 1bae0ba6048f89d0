#pragma once

#include "kit/base_dialog.h"

/** The player has as many open games as are free. One more costs gems, or an ad. */
class OnlineGameLimitationInfo : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int limit MEMBER limit NOTIFY changed)
    Q_PROPERTY(int cost MEMBER cost NOTIFY changed)
    Q_PROPERTY(bool adReady MEMBER m_adReady NOTIFY changed)

public:
    enum class Payment { None, Gems, Ad };

    OnlineGameLimitationInfo();

    int limit = 0;
    int cost = 0;

    /** It takes no gems itself; an ad has been watched. */
    Outcome<Payment> answer() const { return m_answer.outcome(); }

    Q_INVOKABLE void onClick() { closeWith(Payment::Gems); }
    Q_INVOKABLE void watchAd() { watch(); }

signals:
    void changed();

protected:
    void start() override;

private:
    Routine watch();
    void closeWith(Payment payment);

    bool m_adReady = false;
    Payment m_payment = Payment::None;
    Promise<Payment> m_answer;
};
