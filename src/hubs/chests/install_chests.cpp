#include "install_chests.h"

#include "chest_data.h"
#include "data/database.h"
#include "link/reply_steps.h"

void installChests(Game& game)
{
    game.the<LoginSteps>().add(20, "chests", std::bind_front(&Database::init<ChestsManager>, &game.the<Database>()));
}
