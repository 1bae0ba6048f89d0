#pragma once

class Server;

/** Which ads a player sees, and what watching them earns. */
void installAds(Server& server);
