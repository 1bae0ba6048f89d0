#pragma once

class Server;
struct RunningDuel;

/** Pays both players, counts their scores for the tournament, and leaves each the result in place of the duel. */
void endDuel(Server& server, RunningDuel& duel);
