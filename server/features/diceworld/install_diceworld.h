#pragma once

class Server;

void installDiceworld(Server& server);
