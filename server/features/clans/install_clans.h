/*
 * Declares the one call that brings the clans to a server.
 */
#pragma once

class Server;

void installClans(Server& server);
