#pragma once

class Server;

/** Lets online games count for the premier league, and sells its boosters. */
void installLeague(Server& server);
