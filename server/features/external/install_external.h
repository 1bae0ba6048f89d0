#pragma once

class Server;

/** The page of the event that the content names. */
void installExternal(Server& server);
