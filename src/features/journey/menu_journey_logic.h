#pragma once

#include "engine/component.h"

struct ClaimedJourneyTier;

/** Claims the tiers that the player's level has reached, lets the menu's bar fill and opens the journey. */
class MenuJourneyLogic : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(MenuJourney)
    QML_SINGLETON

public:
    explicit MenuJourneyLogic(Game& game);
    static MenuJourneyLogic* create(QQmlEngine* engine, QJSEngine*) { return singleFor<MenuJourneyLogic>(engine); }

    /** From a claim to the close of its dialog. It is one routine, so whatever ends that, nobody is left waiting. */
    bool pendingJourney() const { return m_claim.running(); }
    Q_INVOKABLE void showJourneyButtonAction();

    // ---- its steps of the menu's arrival

    /** New experience flies, and a new level is claimed. */
    Routine greet();
    Routine untilExperienceLanded();

private:
    int userLevel() const; ///< no higher than the last tier
    int journeyLevel() const; ///< up to which the player has seen the journey
    bool isDue() const; ///< new levels have been celebrated, in this run or before
    void checkJourney();
    void showButtons();
    void showBar();
    bool noteExperience(); ///< as flown; false: there was nothing new
    Routine flyExperience();
    Routine claim(bool tapped);
    std::vector<ClaimedJourneyTier> takeTiers(const std::vector<int>& ids);

    Routine m_claim, m_experience;
    bool m_flewAhead = false; ///< experience has landed that late home data have yet to bring
};
