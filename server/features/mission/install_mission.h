#pragma once

class Server;

/** The mission of the day, which finished games advance: two gifts on the way, and a wheel at its end. */
void installMission(Server& server);
