#pragma once

#include "tournament_kinds.h"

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
    bool isNewTutorialActive() const { return m_isNewTutorialActive; } ///< the server teaches in another way
    /** Where the player goes on: in the match with given dice, or in the menu. */
    QString nextScene() const;
    void changeState(NewMainTutorialStates state);
    /**
     * A login tells whether the server teaches the player in another way. If not, they go on where they were. Other
     * versions of the game store states of their own, and what is stored can be lost: then only beginners begin anew.
     */
    void setTutorialState(bool isNewTutorialActive);
    /** For a player who knows the game already: spares them the hints of the first match, too. */
    void endTutorial();

    /** From where the player has gone to see the match with given dice once more. */
    struct InGameTutorial {
        TournamentType tournamentType = TournamentType::None; ///< None: an online game …
        int level = -1; ///< … and its id
    };
    /** Before its scene is loaded. Such a replay stores no stage: a game that is closed in it doesn't begin with it again.
     */
    void inGameTutorialState(TournamentType type, int level) { m_inGameTutorial = { type, level }; }
    const std::optional<InGameTutorial>& inGameTutorial() const { return m_inGameTutorial; }
    void endInGameTutorial();

private:
    Game& m_game;
    Preferences& m_preferences;
    NewMainTutorialStates m_currentTutorialState = NewMainTutorialStates::EndOfTutorial;
    bool m_isNewTutorialActive = false;
    std::optional<InGameTutorial> m_inGameTutorial;
};
