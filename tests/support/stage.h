#pragma once

#include "engine/clock.h"
#include "engine/component.h"
#include "engine/random.h"
#include "seed.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QTemporaryDir>
#include <QThread>

/** A fresh game whose time passes by hand, with a data folder of its own. */
class Stage {
public:
    Stage()
        : game({ folder.path(), true })
    {
        game.the<Random>().seed(testSeed());
    }
    virtual ~Stage() = default;

    /** So many seconds of play, frame by frame. */
    void pass(double seconds, double frame = 1 / 60.0)
    {
        for (double left = seconds; left > 1e-9; left -= frame)
            this->frame(std::min(left, frame));
    }

    /**
     * Plays on until something holds that needs the outside world, like a reply; false when it takes too long. That is
     * so only once both times have passed, the game's and our own: on a busy machine the game's is the slower one.
     */
    bool passUntil(const std::function<bool()>& holds, int milliseconds = 10000)
    {
        const QDeadlineTimer patience(milliseconds);
        for (int frames = 0; !holds(); ++frames) {
            if (patience.hasExpired() && frames > milliseconds * 60 / 1000) return false;
            letTheWorldAnswer();
            frame(1 / 60.0);
        }
        return true;
    }

    QTemporaryDir folder;
    Game game;

private:
    virtual void letTheWorldAnswer()
    {
        QCoreApplication::processEvents();
        QThread::msleep(1);
    }

    void frame(double seconds)
    {
        QCoreApplication::sendPostedEvents();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        game.frames().step(seconds);
    }
};
