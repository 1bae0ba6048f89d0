#pragma once

#include <QString>

class Game;

/** Tells analytics how long the game takes to load: the seconds from each milestone to the next. */
class TimeLogger {
public:
    explicit TimeLogger(Game& game);

    void resetTime();
    void log(const QString& milestone);

private:
    Game& m_game;
    double m_time = 0; // of the last milestone
};
