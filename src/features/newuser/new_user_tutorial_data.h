#pragma once

class Game;
class Preferences;

/** Where this device has led the new user. Unlike the server's step it goes on after the claim. */
enum class NewUserTutorialStep {
    journeyProgress, ///< into the first game
    endFirstGame,
    velmoraShop, ///< to the prize: the coins are next
    completeTutorial, ///< past the coins: only the journey and its tournament are left
};

/** What the new-user onboarding remembers between two runs. */
class NewUserTutorialData {
public:
    explicit NewUserTutorialData(Game& game);

    /** `completeTutorial` when nothing is stored. */
    NewUserTutorialStep getTutorialStep() const;
    void saveTutorialStep(NewUserTutorialStep step);

    bool hasBegun() const; ///< on this device
    bool journeyShown() const;
    void noteJourneyShown();

private:
    Preferences& m_preferences;
};
