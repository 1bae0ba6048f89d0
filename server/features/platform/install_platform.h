#pragma once

class Server;

/** Hears where an installation came from. */
void installPlatform(Server& server);
