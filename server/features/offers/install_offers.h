#pragma once

class Server;

/** Makes offers: a starter pack for every new player, and a flash deal for who needs one. */
void installOffers(Server& server);
