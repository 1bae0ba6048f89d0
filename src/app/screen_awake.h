#pragma once

/** Keeps the screen from sleeping while the game is in front: a player who waits for an opponent touches nothing. */
void keepScreenAwake();
