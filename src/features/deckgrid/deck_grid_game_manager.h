#pragma once

#include "engine/component.h"
#include "rules/deck_sheet.h"

/** What the games of one deck grid are played on, and what they cost. */
struct DeckGridGameData {
    int id = -1;
    int gameDataId = -1;
    int tournamentId = -1; ///< none for a free game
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
class DeckGridGameManager : public Component {
    Q_OBJECT

public:
    using Component::Component;

    void initialize(const ServerObjectMap& reply);
    std::optional<DeckGridGameData> getDeckGridGameDataByTournamentId(int tournamentId) const;
    std::vector<int> freeGameDataIds() const;

    /** The server goes on with the unfinished game, or begins one. Without a tournament it is the free game. */
    void enter(std::optional<int> tournamentId);
    void refresh(std::optional<int> tournamentId); ///< the game on the screen

private:
    Routine playMatch(std::optional<int> tournamentId);

    std::vector<DeckGridGameData> m_games, m_freeGames;
};
