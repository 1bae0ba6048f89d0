#pragma once

class Server;

/** The rounds of gift grab: free after a wait, or golden for money. */
void installGiftgrab(Server& server);
