#pragma once

class Server;

/** Lets matches fill a piggy bank, and sells it. */
void installPiggy(Server& server);
