#pragma once

class Server;

/** What the options dialog changes: language, e-mail, and who may reach the player. */
void installSettings(Server& server);
