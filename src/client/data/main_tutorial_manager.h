#pragma once

class Game;
class Preferences;

/**
 * How far the player is in the tutorial for beginners. Every change outlives the run, so nobody is taught twice.
 *
 * It shows nothing: each screen looks here whether it has something to teach.
 */
class MainTutorialManager {
public:
    enum class NewMainTutorialStates {
        EndOfTutorial = -1,
        RollAndHold, ///< the first of a match with given dice
        LargeStraight,
        FullHouse,
        Twos,
        SixesWithBonus,
        SetName = 7, ///< the first of a walk through the menu
        FindMatch,
        PlayerGames,
        Events,
    };

    explicit MainTutorialManager(Game& game);

    NewMainTutorialStates currentTutorialState() const { return m_currentTutorialState; }
    bool isRunning() const { return m_currentTutorialState != NewMainTutorialStates::EndOfTutorial; }
    void changeState(NewMainTutorialStates state);
    /** A login tells whether the server teaches the player in another way. If not, they go on where they were. */
    void setTutorialState(bool isNewTutorialActive);
    /** For a player who knows the game already: spares them the hints of the first match, too. */
    void endTutorial();

private:
    Preferences& m_preferences;
    NewMainTutorialStates m_currentTutorialState = NewMainTutorialStates::EndOfTutorial;
};
