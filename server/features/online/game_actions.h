#pragma once

class Handler;

/** What players ask for to meet somebody, and in their games. */
void addGameActions(Handler& handler);
