#pragma once

/** Fingers let go of what they press, and press nothing when they are lifted. For whatever comes over what they touch. */
void letGoOfAllTouches();
