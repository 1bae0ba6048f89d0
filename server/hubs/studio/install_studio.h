#pragma once

class Server;

/** Stands in for the studio's platform: its tokens, its three pages and its API. */
void installStudio(Server& server);
