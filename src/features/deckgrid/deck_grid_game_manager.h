#pragma once

#include "rules/deck_sheet.h"
#include "solo/solo_game_manager.h"

/** What the games of one deck grid are played on, and what they cost. */
struct DeckGridGameData {
    int id = -1;
    int gameDataId = -1;
    std::optional<int> tournamentId; ///< none: a free game
    int entrancePrice = 0; ///< tickets
    int freeEntranceTime = 0; ///< seconds
    DeckGridGameBoard gameBoard;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("game_data_id"), gameDataId);
        field(required("entrance_ticket"), entrancePrice);
        field(required("free_entrance"), freeEntranceTime);
        field("tournament_id", tournamentId);
        field(required("board_data"), gameBoard);
    }
};

/** The deck grids that the login has told of, and the way into their games. */
class DeckGridGameManager : public SoloGameManager<DeckGridGameData> {
public:
    using SoloGameManager::SoloGameManager;

    void initialize(const ServerObjectMap& reply);

private:
    Routine playMatch(std::optional<int> tournamentId, Price price) override;
};
