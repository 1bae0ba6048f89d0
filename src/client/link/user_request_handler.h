#pragma once

#include "request_handler.h"

/**
 * Asks the server for the player's running games, and for those whom they play against.
 *
 * What it tells goes to the `UserGameData` and the `ProfileCache`, who tell the screens.
 */
class UserRequestHandler : public RequestHandler {
    Q_OBJECT

public:
    explicit UserRequestHandler(Game& game);

    Outcome<Answer<>> getUserActiveGames(Wait wait = Wait::None);
    void getOpponentDetails(int opponentId, int userGameId);
    Outcome<Answer<>> getUserDetails(int userId);
};
