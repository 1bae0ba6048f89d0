#pragma once

#include "engine/component.h"

#include <QDateTime>
#include <QQuickItem>

/** The race on the menu: it says what can be done now, asks anew when the time is over, and takes in the new tokens. */
class RaceEventMenuIcon : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool shown MEMBER shown NOTIFY changed)
    Q_PROPERTY(bool callout MEMBER callout NOTIFY changed)
    Q_PROPERTY(QString label MEMBER label NOTIFY changed)
    Q_PROPERTY(QDateTime countsTo MEMBER countsTo NOTIFY changed)
    Q_PROPERTY(QQuickItem* target MEMBER m_target) ///< of the tokens

public:
    using Component::Component;

    bool shown = false;
    bool callout = false;
    QString label; ///< the key of what it says while it doesn't count down
    QDateTime countsTo; ///< null unless the player is racing

    Q_INVOKABLE void onButtonClicked();

signals:
    void changed();
    void tokensFly(int icons);

protected:
    void start() override;
    void update(double delta) override;

private:
    void refreshUI();
    void handleVisualFeedback();
    Routine spawnCurrency(int gain, int score);

    QQuickItem* m_target = nullptr;
    bool m_isRefreshedNotJoinedEvent = false;
    int m_scoreUnderway = 0; ///< up to which the tokens of this race fly, or wait to
};
