#pragma once

#include <QObject>

class Game;

/** Where the onboarding of new users and the journey meet. */
class JourneyTutorial : public QObject {
    Q_OBJECT

public:
    explicit JourneyTutorial(Game&) { }

    /** The onboarding sets it: at level 1 the journey then opens with its tour, until "fake_tournament_finish" is stored. */
    bool begun = false;

signals:
    // The onboarding tells
    void makeFocusOnJourneyProgress(); ///< the bar is empty, shows the bronze cup and takes no taps
    void fillMenuJourneyProgress(); ///< it fills, and then takes them again

    // The journey tells
    void closeJourney(); ///< its tour is over
};
