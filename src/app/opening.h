#pragma once

#include "data/language.h"

class Game;
class QQmlApplicationEngine;
class QQuickWindow;

/** As if the player had chosen this language before the game opens. */
void beginIn(Language language, Game& game);

/** Puts the game together and opens its window, so many units high. Null when that can't be made. */
QQuickWindow* openGame(Game& game, QQmlApplicationEngine& engine, int height);
