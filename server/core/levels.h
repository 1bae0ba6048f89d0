#pragma once

// The table "levels", read as the game reads it. Levels count from 1.

int topLevel();
int levelAt(int exp);
/** All the experience that it takes to reach a level. */
int expFor(int level);
/** The gems for reaching it. */
int rewardFor(int level);
