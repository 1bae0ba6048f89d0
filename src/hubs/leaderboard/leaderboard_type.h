#pragma once

class Game;

/** The kinds of ranking. Their names are part of stored keys and travel to the server, the first one's spelling too. */
enum class LeaderboardType { OnlineLeaderbaord, PrizeLadder, DeckGrid, ClanTournament, Realtime };

/** Tells the server which rank the player is looking at. It may push an offer that suits it. */
void requestActiveLeaderboardBundle(Game& game, int rank, LeaderboardType type);
