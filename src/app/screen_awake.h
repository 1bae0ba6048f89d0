#pragma once

/** Keeps the screen from sleeping for as long as the program runs: a player who waits for an opponent touches nothing. */
void keepScreenAwake();
