#pragma once

class Server;

void installNewuser(Server& server);
