#pragma once

class Server;

/** The pages to which several parts of the game lead: terms and rules, the community, and Support, which keeps messages. */
void installPages(Server& server);
