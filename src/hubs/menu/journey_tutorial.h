#pragma once

#include <QObject>
#include <functional>

class Game;

/** Where the onboarding of new users and the journey meet. */
class JourneyTutorial : public QObject {
    Q_OBJECT

public:
    explicit JourneyTutorial(Game& game)
        : m_game(game)
    {
    }

    /** The new user's tour goes on: there is a journey, they are at level 1, and nothing has led them to its end yet. */
    bool hasTurtorial() const;
    void finish(); ///< for good

    std::function<bool()> hasJourney = [] { return false; }; ///< the journey sets it

signals:
    // The onboarding tells
    void makeFocusOnJourneyProgress(); ///< the bar is empty, shows the bronze cup and takes no taps
    void fillMenuJourneyProgress(); ///< it fills, and then takes them again

    // The journey tells
    void closeJourney(); ///< it has shown the new user their tournaments

private:
    Game& m_game;
};
