#pragma once

class Server;

void installReferral(Server& server);
