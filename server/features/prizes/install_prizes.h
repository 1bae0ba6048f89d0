#pragma once

class Server;

/** Hands out the rewards that wait for a player. */
void installPrizes(Server& server);
