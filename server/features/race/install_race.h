#pragma once

class Server;

/** A race twice a day, in which each player who joins flies against four scripted ones. */
void installRace(Server& server);
