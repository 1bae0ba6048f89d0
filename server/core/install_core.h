#pragma once

class Server;

/** What the core itself adds to replies, pages and the veteran, in the same way as a feature. */
void installCore(Server& server);
