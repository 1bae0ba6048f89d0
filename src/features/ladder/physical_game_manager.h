#pragma once

#include "engine/component.h"
#include "rules/game_board.h"

/** What the games of one ladder are played on, and what they cost. */
struct PhysicalGameData {
    int id = -1;
    int gameDataId = -1;
    int tournamentId = -1;
    int entrancePrice = 0; ///< tickets
    GameBoard gameBoard;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("game_data_id"), gameDataId);
        field(required("tournament_id"), tournamentId);
        field(required("entrance_ticket"), entrancePrice);
        field(required("game_board"), gameBoard);
    }
};

/** The ladders that the login has told of, and the way into their games. */
class PhysicalGameManager : public Component {
    Q_OBJECT

public:
    using Component::Component;

    void initialize(const ServerObjectMap& reply);
    std::optional<PhysicalGameData> getPhysicalGameDataById(int id) const;
    std::optional<PhysicalGameData> getPhysicalGameDataByTournamentId(int tournamentId) const;

    /** The server goes on with the unfinished game, or begins one. */
    void enter(int tournamentId);
    void refresh(int tournamentId); ///< the game on the screen
    /** Tells it in the menu: behind the closed curtain nobody would see it. */
    Routine leaveWith(QString message, bool reloads);

private:
    Routine playMatch(int tournamentId);

    std::vector<PhysicalGameData> m_games;
};
