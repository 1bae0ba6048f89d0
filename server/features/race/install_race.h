#pragma once

class Server;

/** A race every eleven hours, in which each player who joins flies against four scripted ones. */
void installRace(Server& server);
