#pragma once

class Server;

/** Pays each tier of the journey once, when the player's level has reached it. */
void installJourney(Server& server);
