/*
 * Declares the call that sets up the deck grid on a server.
 */
#pragma once

class Server;

void installDeckgrid(Server& server);
