#pragma once

#include "engine/component.h"
#include "kit/player_card.h"

#ifndef Q_MOC_RUN
#include "rules/score_sheet.h"
#endif

/**
 * One side of a match: who it is and how many points it has.
 *
 * The score sheet is the truth. What the header shows, follows it: a new total counts up there by itself.
 */
class MatchPlayer : public Component {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(PlayerCard card READ card NOTIFY cardChanged)
    Q_PROPERTY(int diceCover READ diceCover NOTIFY cardChanged)
    Q_PROPERTY(bool searching READ isSearching NOTIFY cardChanged) ///< nobody sits here yet
    Q_PROPERTY(bool onTurn READ isOnTurn NOTIFY onTurnChanged) ///< as the header marks it
    Q_PROPERTY(int score READ shownScore NOTIFY scoreChanged) ///< the total in the header; it counts up
    Q_PROPERTY(int leftSectionScore READ leftSectionScore NOTIFY bonusChanged) ///< on the way to the bonus
    Q_PROPERTY(bool gainedBonus READ gainedBonus NOTIFY bonusChanged)

public:
    using Component::Component;

    PlayerCard card() const { return m_card; }
    int diceCover() const { return m_diceCover; }
    bool isSearching() const { return m_searching; }
    bool isOnTurn() const { return m_onTurn; }
    int shownScore() const { return m_shownScore; }
    int leftSectionScore() const { return m_leftSectionScore; }
    bool gainedBonus() const { return m_gainedBonus; }

signals:
    void cardChanged();
    void onTurnChanged();
    void scoreChanged();
    void bonusChanged();

private:
    PlayerCard m_card;
    int m_diceCover = 0;
    bool m_searching = false;
    bool m_onTurn = false;
    int m_shownScore = 0;
    int m_leftSectionScore = 0;
    bool m_gainedBonus = false;
};
