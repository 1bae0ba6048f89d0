#pragma once

#include "kit/studio_dialog.h"

#include <QDateTime>

/** What each of the first ranks of a tournament wins: a list of `RewardCard`s for each, empty where it is nothing. */
QVariantList boardPrizesUpTo(Game& game, int tournamentId, int lastRank);

/** Cheers the player who has crossed a board. */
class BoardDialog : public StudioDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString description MEMBER m_description NOTIFY filled)
    Q_PROPERTY(bool last MEMBER m_last NOTIFY filled) ///< no board follows

public:
    BoardDialog();
    static Outcome<bool> show(Game& game, const QString& description, bool last);

signals:
    void filled();

private:
    QString m_description;
    bool m_last = false;
};

/** Tells the player which piece is theirs. */
class PlayerConeInfoDialog : public StudioDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int slot MEMBER slot NOTIFY filled)

public:
    PlayerConeInfoDialog();

    int slot = 0;

signals:
    void filled();
};

/** What the menu's icon opens while the tournament runs: its time, its prizes and the way in. */
class MenuPanelDialog : public StudioDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QDateTime endTime MEMBER m_endTime NOTIFY filled)
    Q_PROPERTY(QVariantList prizes MEMBER m_prizes NOTIFY filled)

public:
    MenuPanelDialog();
    void initialize(int tournamentId);

    Q_INVOKABLE void handleClick();
    Q_INVOKABLE void timeIsUp();
    void dismiss() override;

signals:
    void filled();

private:
    QDateTime m_endTime;
    QVariantList m_prizes;
};
