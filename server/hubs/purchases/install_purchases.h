/*
 * Declares the setup step that connects purchase requests to the sales.
 */
#pragma once

class Server;

void installPurchases(Server& server);
