#pragma once

#include "engine/component.h"

#include <QVariant>

/** The invited player's side: a friend's code is entered once, and pays when the level is reached. */
class RefereeBanner : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool offered READ isOffered NOTIFY changed)
    Q_PROPERTY(bool hasReferralCode READ hasReferralCode NOTIFY changed)
    Q_PROPERTY(int levelThreshold READ levelThreshold NOTIFY changed)
    Q_PROPERTY(QVariant reward READ reward NOTIFY changed) ///< a RewardCard

public:
    explicit RefereeBanner(Game& game);
    static RefereeBanner* create(QQmlEngine* engine, QJSEngine*) { return singleFor<RefereeBanner>(engine); }

    void setInviter(int id, bool isRewarded = false);
    bool isOffered() const;
    bool hasReferralCode() const { return m_inviterId > 0; }
    int levelThreshold() const;
    QVariant reward() const;

    Q_INVOKABLE void sendClicked(const QString& code) { send(code); }
    Q_INVOKABLE void claimClicked() { claim(); }

signals:
    void changed();

private:
    bool isClaimed() const; ///< or its answer was lost
    Routine send(QString typed);
    Routine claim();

    int m_inviterId = 0;
    bool m_isRewarded = false; ///< as the login says
};
