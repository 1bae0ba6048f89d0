#pragma once

class Server;

/** Runs the seasons of the battle pass: matches earn its currency, and its premium track is sold. */
void installPass(Server& server);
