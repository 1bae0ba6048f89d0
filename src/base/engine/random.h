#pragma once

#include <QRandomGenerator>

/**
 * All chance in a game, so that a test can repeat it: `game.the<Random>().seed(7)`.
 *
 *     const int die = the<Random>().bounded(1, 7);
 *     std::shuffle(covers.begin(), covers.end(), the<Random>());
 */
class Random : public QRandomGenerator {
public:
    Random()
        : QRandomGenerator(securelySeeded())
    {
    }
};
