/*
 * Declares the function that adds the tournaments to a server.
 */
#pragma once

class Server;

void installTournaments(Server& server);
