#pragma once

#include <QStringList>

class Game;

/** Opens the share sheet with a text whose places hold the player's name, the game's, the `details` and where to get it. */
void shareInvitation(Game& game, const QString& textKey, const QStringList& details = {});
