#pragma once

#include <QObject>

/** Tells who has opened "Match/Challenge/ID" what has come of it. */
class Challenges : public QObject {
    Q_OBJECT

signals:
    void answered(int userId, bool challengeCreated);
};
