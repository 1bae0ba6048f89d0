#pragma once

#include "engine/component.h"
#include "journey_manager.h"

/** Claims the tiers that the player's level has reached, fills the menu's bar and opens the journey. */
class MenuJourneyLogic : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(MenuJourney)
    QML_SINGLETON
    Q_PROPERTY(int progress MEMBER m_progress NOTIFY changed) ///< levels since the previous tier
    Q_PROPERTY(int span MEMBER m_span NOTIFY changed) ///< and from there to the next
    Q_PROPERTY(QString picture MEMBER m_picture NOTIFY changed) ///< of what the next one brings

public:
    explicit MenuJourneyLogic(Game& game);
    static MenuJourneyLogic* create(QQmlEngine* engine, QJSEngine*) { return singleFor<MenuJourneyLogic>(engine); }

    /** The step of the menu's arrival: new experience flies, and a new level is claimed. */
    Routine greet();
    /** Only once the journey is over: while it lasts, its presentation asks. */
    Routine askForRating();
    Q_INVOKABLE void showJourneyButtonAction();

signals:
    void changed();

private:
    int userLevel() const; ///< no higher than the last tier
    int journeyLevel() const; ///< up to which the player has seen the journey
    void checkJourney();
    void setSliderState(int journeyLevel);
    Routine flyExperience();
    Routine claim(bool tapped);

    Routine m_claim;
    bool m_leveledUp = false;
    int m_progress = 0, m_span = 1;
    QString m_picture;
};
