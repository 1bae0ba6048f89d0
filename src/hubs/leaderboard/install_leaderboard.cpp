#include "install_leaderboard.h"

#include "base_leaderboard.h"

void installLeaderboard(Game& game)
{
    BaseLeaderboard::addKind(game, GameType::Physical,
        { LeaderboardType::PrizeLadder, TournamentType::Physical, GameplayInfoType::PrizeLadder, "RewardLeaderBoard" });
    BaseLeaderboard::addKind(game, GameType::DeckGrid,
        { LeaderboardType::DeckGrid, TournamentType::DeckGrid, GameplayInfoType::DeckGrid, "Solitaire", true });
}
