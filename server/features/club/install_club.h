/*
 * Declares the one call that brings the club to a server.
 */
#pragma once

class Server;

void installClub(Server& server);
