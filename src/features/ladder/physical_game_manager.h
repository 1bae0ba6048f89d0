#pragma once

#include "rules/game_board.h"
#include "solo/solo_game_manager.h"

/** What the games of one ladder are played on, and what they cost. */
struct PhysicalGameData {
    int id = -1;
    int gameDataId = -1;
    std::optional<int> tournamentId; ///< none: a free game
    int entrancePrice = 0; ///< tickets
    int freeEntranceTime = 0; ///< seconds
    GameBoard gameBoard;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("game_data_id"), gameDataId);
        field("tournament_id", tournamentId);
        field({ "entrance_ticket", tournamentId.has_value() }, entrancePrice);
        field({ "free_entrance", tournamentId.has_value() }, freeEntranceTime);
        field(required("game_board"), gameBoard);
    }
};

/** The ladders that the login has told of, and the way into their games. */
class PhysicalGameManager : public SoloGameManager<PhysicalGameData> {
public:
    using SoloGameManager::SoloGameManager;

    void initialize(const ServerObjectMap& reply);
    /** A new user's first game, which belongs to no tournament of the server's. */
    void setFakeTournament(const ServerObjectMap& reply);

private:
    Routine playMatch(std::optional<int> tournamentId, Price price) override;
};
