#pragma once

class Server;

void installRoad(Server& server);
