#pragma once

#include "kit/dialog_manager.h"

/** Invites to a race, with its goal and what joining brings, and hands over to the race's screen. */
class RaceEventJoinDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString description MEMBER m_description NOTIFY filled)
    Q_PROPERTY(QVariant gift MEMBER m_gift NOTIFY filled) ///< a RewardCard, if joining brings something

public:
    RaceEventJoinDialog();

    Q_INVOKABLE void onJoinButtonClicked() { join(); }

signals:
    void filled();

protected:
    void start() override;

private:
    Routine join();

    QString m_description;
    QVariant m_gift;
};
