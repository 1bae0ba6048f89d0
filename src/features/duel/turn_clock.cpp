/*
 * Counts down one turn at a time towards a fixed end in real time, and reports through signals.
 * startRound sets that end and resume goes on towards the same one, both by way of the countDown
 * routine that m_counting holds. As stop() leaves m_end alone, the time that passes while the
 * clock is stopped still counts.
 */
#include "turn_clock.h"

#include "engine/clock.h"
#include "kit/audio_manager.h"
#include "kit/loading.h"

#include <cmath>

TurnClock::TurnClock(Game& game)
    : Component(game)
{
    connect(&the<Loading>(), &Loading::sceneChanged, this, &TurnClock::stop);
}

void TurnClock::init(int roundTime, int maxTimeouts)
{
    m_roundTime = std::max(1, roundTime);
    m_maxTimeouts = maxTimeouts;
    m_playerTimeouts = m_rivalTimeouts = 0;
    stop();
}

void TurnClock::startRound(bool playerTurn, double used, double delay)
{
    m_playerTurn = playerTurn;
    // The delay counts as used time. In a turn of 30 seconds with a delay of 2 and 5 used, the end
    // is 27 seconds away, and 25 are left when the count begins.
    m_end = clock().realTime() + delay + m_roundTime - std::max(delay, used); // a clock that goes wrong lengthens no turn
    stop();
    m_counting = countDown(delay);
}

void TurnClock::resume()
{
    stop();
    m_counting = countDown(0);
}

void TurnClock::stop()
{
    m_counting.stop();
    if (std::exchange(m_warning, false)) the<AudioManager>().stopLoop(true);
    m_running = false;
    emit changed();
}

Routine TurnClock::countDown(double delay)
{
    co_await realSeconds(delay);
    if (clock().realTime() < m_end) { // after a pause it may be over already
        the<AudioManager>().play("ChangeTurn");
        m_running = true;
        emit changed();
        emit began();
    }

    for (double left; (left = m_end - clock().realTime()) > 0; co_await nextFrame()) {
        m_fill = std::min(1.0, left / m_roundTime);
        m_secondsLeft = int(std::ceil(left));
        emit ticked();
        // In a turn of 30 seconds the warning begins at 10 left; the exchange starts its loop just
        // once.
        if (!m_playerTurn || left > m_roundTime / 3.0 || std::exchange(m_warning, true)) continue;
        the<AudioManager>().playLoop("TimerWarningSound");
        emit changed();
    }
    stop();
    if (m_playerTurn) the<AudioManager>().play("BuzzerWrong");
    emit timeUp(clock().realTime() - m_end);
}

void TurnClock::showTimeouts(int player, int rival)
{
    if (player > m_playerTimeouts || rival > m_rivalTimeouts) the<AudioManager>().play("Ice");
    m_playerTimeouts = player;
    m_rivalTimeouts = rival;
    emit changed();
}
