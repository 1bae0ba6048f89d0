#pragma once

#include <QUrl>

class Game;

/** Leaves for a page, a mail or an app store. False where the device can't: the player is told so, and its address. */
bool openLink(Game& game, const QUrl& link);
