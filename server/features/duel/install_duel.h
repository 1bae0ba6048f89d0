#pragma once

class Server;

void installDuel(Server& server);
