#pragma once

class Server;

void installSocial(Server& server);
