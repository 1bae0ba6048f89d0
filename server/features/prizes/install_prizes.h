#pragma once

class Server;

/** Hands out the rewards that wait for a player, and chests for victories. */
void installPrizes(Server& server);
