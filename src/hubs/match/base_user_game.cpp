#include "base_user_game.h"

#include "wire/names.h"

QString BaseUserGame::uniqueGameLabel() const
{
    return QString("game_%1_id_%2").arg(nameOf(gameData.gameType)).arg(id);
}

bool BaseUserGame::hasPlayed(const std::vector<int>& scores)
{
    return std::any_of(scores.begin(), scores.end(), [](int score) { return score != ScoreSheet::notPlayed; });
}
