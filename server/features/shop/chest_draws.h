#pragma once

class Server;

/** Chests: they are won, bought and opened, and what is in them is drawn by the odds that players are told. */
void addChests(Server& server);
