#pragma once

class Server;

/** Statistics of the games that are played. */
void installProfile(Server& server);
