#pragma once

class Server;

void installShop(Server& server);
