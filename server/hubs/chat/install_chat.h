#pragma once

class Server;

void installChat(Server& server);
