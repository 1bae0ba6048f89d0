#include "base_user_game.h"

#include "wire/names.h"

QString BaseUserGame::uniqueGameLabel() const
{
    return QString("game_%1_id_%2").arg(nameOf(gameData.gameType)).arg(id);
}
