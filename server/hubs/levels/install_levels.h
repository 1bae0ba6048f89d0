#pragma once

class Server;

void installLevels(Server& server);
