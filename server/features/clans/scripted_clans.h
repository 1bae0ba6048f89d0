#pragma once

class Server;

/** Gives a new file the clans of clans.json, and lets their members do what one person needs others for. */
void addScriptedClans(Server& server);

/** Somebody without a clan looks around. Once, that brings an invitation. */
void noticeClanSeeker(Server& server, int player);
