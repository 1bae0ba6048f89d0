#pragma once

/** Fingers and the mouse let go of what they press, and press nothing when they leave. For what comes over it. */
void letGoOfAllTouches();
