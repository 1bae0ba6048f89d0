#pragma once

class Server;

/** The calendar: a gift for each day on which the player comes back. */
void installCalendar(Server& server);
