#pragma once

class Server;

/** The way in: signing up, logging in, and the reply that brings the whole game. */
void installStart(Server& server);
