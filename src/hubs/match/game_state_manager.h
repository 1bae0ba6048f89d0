#pragma once

#include "engine/component.h"

/** The way into a match of any kind, from wherever the player is. */
class GameStateManager : public Component {
    Q_OBJECT

public:
    /** Asks the server for a match, and hands it to `Match::show`. It is stopped when the player goes elsewhere. */
    using StartRequest = std::function<Routine()>;

    enum class Pace {
        Own, ///< the match waits for the player
        Live, ///< it doesn't
    };

    static constexpr char sceneName[] = "MainGameplay";

    explicit GameStateManager(Game& game);

    /** Changes to the match's scene, and asks once that is there. The curtain stays closed until a match is shown. */
    void enter(StartRequest request, Pace pace = Pace::Own);
    /** Such a match is being searched for or played: nothing may open unasked. */
    bool isLive() const;
    /** Asks for the match that is on the screen, which stays there meanwhile. One that has ended stays as it is. */
    void refresh(const StartRequest& request);
    /** The match can't go on, and says so in that scene: behind the closed curtain nobody would see it. */
    Routine leaveWith(QString message, bool reloads, QString scene = "Menu");
    /** No match is due here, and nothing is left to tell. */
    Routine leaveForTheMenu();
    /** Tells that the gems aren't enough, and offers the shop that opens over a match or a map. */
    Routine offerGems(QString title = "attention");

private:
    void requestGameData();

    StartRequest m_request; ///< none once a scene has come
    Pace m_pace = Pace::Own;
    Routine m_asking;
};
