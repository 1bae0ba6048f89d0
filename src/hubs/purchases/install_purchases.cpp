#include "install_purchases.h"

#include "data/database.h"
#include "link/reply_steps.h"
#include "shop.h"
#include "tournament_ticket.h"

void installPurchases(Game& game)
{
    auto& database = game.the<Database>();
    auto& steps = game.the<LoginSteps>();
    steps.add(8, "ticket exchange", std::bind_front(&Database::init<TournamentTicketManager>, &database));
    steps.add(12, "shop", std::bind_front(&Database::init<ShopCatalogue>, &database));
    game.the<Shop>(); // a report may come before anybody has looked at the shop
}
