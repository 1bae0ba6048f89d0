#pragma once

class Server;

/**
 * The free table and those of the tournaments: the rows of tables.json. The first row is the free one, and every round of
 * the tournament has all the others.
 */
void addArena(Server& server);
