#pragma once

class Server;

/** Rewards the practice levels. */
void installPractice(Server& server);
