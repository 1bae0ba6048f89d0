#pragma once

class Server;

/** Sells real goods for the studio's coins, keeps where they go, and ranks who has most. */
void installCoinshop(Server& server);
