#pragma once

class Server;

void installGoldennights(Server& server);
