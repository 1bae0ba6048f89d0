#pragma once

#include "engine/component.h"

/** Shows one tip after the other, drawn at random: a new one every few seconds, or when the player asks for it. */
class TipsController : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool newUser READ isNewUser WRITE setNewUser NOTIFY newUserChanged) ///< other tips are for beginners
    Q_PROPERTY(QString tip READ tip NOTIFY tipChanged) ///< its key

public:
    using Component::Component;

    bool isNewUser() const { return m_newUser; }
    void setNewUser(bool newUser);
    const QString& tip() const { return m_tip; }

    Q_INVOKABLE void onClickNext();

signals:
    void newUserChanged();
    void tipChanged();

protected:
    void start() override { changeTip(); }

private:
    void changeTip();
    QString randomTip() const;

    bool m_newUser = false;
    QString m_tip;
    double m_clickableFrom = 0;
    Routine m_next;
};
