#pragma once

class Server;

void installLadder(Server& server);
