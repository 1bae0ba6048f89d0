#pragma once

class Server;

/** Tells the standings of a tournament. */
void installLeaderboard(Server& server);
