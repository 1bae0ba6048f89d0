#pragma once

#include "data/language.h"

#include <QSize>
#include <memory>

class Game;
class QQmlEngine;
class QQuickWindow;

/** As if the player had chosen this language before the game opens. */
void beginIn(Language language, Game& game);

/** Puts the game together and opens its window, whose size is in the canvas' units. Null when that can't be made. */
std::unique_ptr<QQuickWindow> openGame(Game& game, QQmlEngine& engine, const QSize& size);
