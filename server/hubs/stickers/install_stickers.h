/*
 * Declares the function that adds the sticker shop to a server.
 */
#pragma once

class Server;

void installStickers(Server& server);
