#pragma once

#include "engine/component.h"
#include "level_game.h"
#include "menu/running_games.h"

/** The way into a level. The server chooses the level and how it is paid; each feature says what its matches are. */
class LevelGames : public Component {
    Q_OBJECT

public:
    /** Makes a match from the server's record; null when that is broken, or of a level that isn't known. */
    using Kind = std::function<std::shared_ptr<LevelGame>(const LevelMode& mode, const ServerObjectMap& record)>;

    using Component::Component;

    void addKind(GameType type, Kind kind);

    /** The unfinished level, or else the next; as a `rematch` the one just lost. Its back button leads to `backScene`. */
    void playTournament(TournamentType type, bool rematch, const QString& backScene);
    void goOn(TournamentType type) { playTournament(type, false, m_backScene); } ///< with the level that was left last
    void refresh(TournamentType type); ///< the level on the screen

    /** An unfinished level, for the lists of running games. */
    UserGameItem cardOf(const UserThresholdGame& level, const PlayerCard& opponent);

    /** Whether the gems are enough for a level without a ticket. If not, the player is offered the shop. */
    bool checkGems(const LevelMode& mode);

private:
    Routine requestTournamentGame(TournamentType type, bool rematch);

    std::map<GameType, Kind> m_kinds;
    QString m_backScene = "Menu";
};
