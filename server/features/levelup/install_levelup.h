#pragma once

class Server;

/** Pays for new levels, one at a time. */
void installLevelup(Server& server);
