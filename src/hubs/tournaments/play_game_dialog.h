#pragma once

#include "kit/base_dialog.h"

/** What to play: a game against somebody, the live duel, or one of the hottest tournaments. */
class PlayGameDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<int> others MEMBER m_others CONSTANT) ///< ids of tournaments that stand with the usual game
    Q_PROPERTY(QList<int> hottest MEMBER m_hottest CONSTANT)

public:
    PlayGameDialog();

    Q_INVOKABLE void playOnline();

protected:
    void start() override;

private:
    QList<int> m_others, m_hottest;
};
