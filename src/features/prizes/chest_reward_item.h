#pragma once

#include "match/match_result.h"

#include <QPointer>

/** The chests of one kind that a match has won. They can be opened on its result, one at a time. */
class ChestRewardItem : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MatchResult* result MEMBER m_result NOTIFY changed)
    Q_PROPERTY(int chestId MEMBER m_chestId NOTIFY changed)
    Q_PROPERTY(QString model READ model NOTIFY changed)
    Q_PROPERTY(int amount MEMBER m_amount NOTIFY changed) ///< still shut
    Q_PROPERTY(bool opening MEMBER m_opening NOTIFY changed)
    Q_PROPERTY(bool shown MEMBER m_shown NOTIFY changed) ///< it goes a second after the last one

public:
    using Component::Component;

    QString model() const;
    Q_INVOKABLE void onClickOpen();

signals:
    void changed();

protected:
    void start() override;

private:
    Routine open();
    void recount();
    Routine leave();

    MatchResult* m_result = nullptr; // its view holds this item
    int m_chestId = -1;
    int m_amount = 0;
    bool m_opening = false;
    bool m_shown = false;
};
