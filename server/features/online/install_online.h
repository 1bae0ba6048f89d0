#pragma once

class Server;

/** Games in which two players take turns, whenever they have time. */
void installOnline(Server& server);
