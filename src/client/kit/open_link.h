#pragma once

#include <QUrl>

class Game;

/** Leaves for a page, a mail or an app store. Where the device can't open it, the player is told so, and its address. */
void openLink(Game& game, const QUrl& link);
