/*
 * Works out the turn from the number of open categories alone: whoever has more of them is behind
 * and plays next. On a tie the first user plays, so 13 against 12 is `Started`, and 13 against 13
 * is `PreMatch` for the second user.
 */
#include "normal_game.h"

GameTurn isItMyTurn(const std::vector<int>& myScores, const std::vector<int>& opponentScores, bool firstUser)
{
    const auto open = [](const std::vector<int>& scores) { return std::count(scores.begin(), scores.end(), -1); };
    const auto mine = open(myScores), theirs = open(opponentScores);
    const bool nothingPlayed = size_t(mine) == myScores.size();
    if (mine == 0 && theirs == 0) return GameTurn::Finished;
    if (mine > theirs) return nothingPlayed ? GameTurn::Started : GameTurn::Mine;
    if (mine < theirs) return GameTurn::Opponent;
    if (firstUser) return GameTurn::Mine;
    return nothingPlayed ? GameTurn::PreMatch : GameTurn::Opponent;
}
