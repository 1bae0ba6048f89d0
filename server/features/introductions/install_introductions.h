#pragma once

class Server;

/** Serves the page that explains the game with a short video. */
void installIntroductions(Server& server);
