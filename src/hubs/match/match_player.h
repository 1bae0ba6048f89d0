#pragma once

#include "engine/component.h"
#include "kit/player_card.h"

#include "match_traits.h"
#include "rules/score_sheet.h"

/**
 * One side of a match: who it is and how many points it has.
 *
 * The score sheet is the truth. What the header shows follows it: a new total counts up there by itself.
 */
class MatchPlayer : public Component {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(PlayerCard card READ card NOTIFY cardChanged)
    Q_PROPERTY(int diceCover READ diceCover NOTIFY cardChanged) ///< -1: it never rolls
    Q_PROPERTY(bool searching READ isSearching NOTIFY cardChanged) ///< nobody sits here yet
    Q_PROPERTY(bool onTurn READ isOnTurn NOTIFY onTurnChanged) ///< as the header marks it
    Q_PROPERTY(bool turnedAway MEMBER m_turnedAway NOTIFY turned) ///< the card stands on edge: another is about to show
    Q_PROPERTY(int score READ shownScore NOTIFY scoreChanged) ///< the total in the header; it counts up
    Q_PROPERTY(int leftSectionScore READ leftSectionScore NOTIFY bonusChanged) ///< on the way to the bonus
    Q_PROPERTY(bool gainedBonus READ gainedBonus NOTIFY bonusChanged)

public:
    using Component::Component;

    /** A match begins or goes on: all of it shows at once. */
    void init(const UserProfileData& profile, std::shared_ptr<Sheet> sheet, const std::optional<StandIn>& standIn = {});
    void stop(); ///< the match leaves the screen
    const Sheet& sheet() const { return *m_sheet; }
    /** Scores in a category. */
    void play(int ruleIndex, int stored, bool extraQuorvo);
    void follow(std::shared_ptr<Sheet> sheet); ///< the same, with a sheet in which that has been done
    /** Shows how far the upper section is now, which may earn the bonus. */
    void showBonus();
    void setOnTurn(bool onTurn);
    void setTurnedAway(bool away);

    const PlayerCard& card() const { return m_card; }
    const UserProfileData& profile() const { return m_profile; }
    int diceCover() const { return m_profile.diceCover; }
    bool isSearching() const { return m_profile.id == -1; }
    bool isOnTurn() const { return m_onTurn; }
    int shownScore() const { return m_shownScore; }
    int leftSectionScore() const { return m_leftSectionScore; }
    bool gainedBonus() const { return m_gainedBonus; }

signals:
    void cardChanged();
    void onTurnChanged();
    void turned();
    void scoreChanged();
    void bonusChanged();

private:
    void showScore(int score);
    Routine countUp();

    UserProfileData m_profile;
    PlayerCard m_card;
    std::shared_ptr<Sheet> m_sheet = std::make_shared<ScoreSheet>(GameBoard());
    bool m_onTurn = false;
    bool m_turnedAway = false;
    int m_shownScore = 0;
    int m_leftSectionScore = 0;
    bool m_gainedBonus = false;
    Routine m_counting;
};
