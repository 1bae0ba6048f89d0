#pragma once

class Server;

/** Links phone numbers, in the newer way and in the older one, and keeps who their owners are. */
void installPhone(Server& server);
