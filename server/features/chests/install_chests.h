#pragma once

class Server;

/** Opens and sells chests: what is in them is drawn by the odds that players are told. */
void installChests(Server& server);
