#pragma once

class Server;

void installBoard(Server& server);
