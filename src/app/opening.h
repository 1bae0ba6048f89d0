#pragma once

#include "data/language.h"

#include <memory>

class Game;
class QQmlEngine;
class QQuickWindow;

/** As if the player had chosen this language before the game opens. */
void beginIn(Language language, Game& game);

/** Puts the game together and opens its window, so many units high. Null when that can't be made. */
std::unique_ptr<QQuickWindow> openGame(Game& game, QQmlEngine& engine, int height);
