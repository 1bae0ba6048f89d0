#pragma once

class Server;

/** What the menu asks for whenever it opens, and how players look to each other. */
void installMenu(Server& server);
