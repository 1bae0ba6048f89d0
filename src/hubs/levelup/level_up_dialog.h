#pragma once

#include "kit/base_dialog.h"

/** Celebrates one new level and asks the server for its gems. */
class LevelUpDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int newLevel MEMBER newLevel NOTIFY filled)
    Q_PROPERTY(int gems MEMBER m_gems NOTIFY filled)

public:
    LevelUpDialog();

    int newLevel = 0;

    Q_INVOKABLE void collect() { askForReward(); }

signals:
    void filled();

protected:
    void start() override;

private:
    void report();
    Routine askForReward();

    int m_gems = 0;
};
