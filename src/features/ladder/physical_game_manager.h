#pragma once

#include "engine/component.h"
#include "rules/game_board.h"

/** What the games of one ladder are played on, and what they cost. */
struct PhysicalGameData {
    int id = -1;
    int gameDataId = -1;
    std::optional<int> tournamentId; ///< none: a free game
    int entrancePrice = 0; ///< tickets
    GameBoard gameBoard;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("game_data_id"), gameDataId);
        field("tournament_id", tournamentId);
        field({ "entrance_ticket", tournamentId.has_value() }, entrancePrice);
        field(required("game_board"), gameBoard);
    }
};

/** The ladders that the login has told of, and the way into their games. */
class PhysicalGameManager : public Component {
    Q_OBJECT

public:
    using Component::Component;

    void initialize(const ServerObjectMap& reply);
    std::optional<PhysicalGameData> getPhysicalGameDataById(int id, bool isFree) const;
    std::optional<PhysicalGameData> getPhysicalGameDataByTournamentId(int tournamentId) const;
    std::vector<int> freeGameDataIds() const;

    /** The server goes on with the unfinished game, or begins one. Without a tournament it is a free game. */
    void enter(std::optional<int> tournamentId);
    void refresh(std::optional<int> tournamentId); ///< the game on the screen

private:
    Routine playMatch(std::optional<int> tournamentId);

    std::vector<PhysicalGameData> m_games, m_freeGames;
};
