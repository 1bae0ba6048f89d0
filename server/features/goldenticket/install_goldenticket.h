#pragma once

class Server;

/** The prepared player has a golden ticket. */
void installGoldenticket(Server& server);
