/*
 * Declares the one call that sets up the win track.
 */
#pragma once

class Server;

void installWintrack(Server& server);
