#pragma once

class Server;

/** Covers and their machines, masters and their albums. */
void installCollection(Server& server);
