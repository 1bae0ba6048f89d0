/*
 * Lets the game's purchase requests reach Sales::book() through the "TestStore" handler.
 */
#include "install_purchases.h"

#include "sales.h"
#include "server/core/server.h"

void installPurchases(Server& server)
{
    server.handler("TestStore").on("BookPurchase", std::bind_front(&Sales::book, &server.the<Sales>()));
}
