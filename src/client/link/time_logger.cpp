#include "time_logger.h"

#include "analytics.h"
#include "engine/clock.h"
#include "engine/game.h"

TimeLogger::TimeLogger(Game& game)
    : m_game(game)
{
}

void TimeLogger::resetTime()
{
    m_time = m_game.clock().realTime();
}

void TimeLogger::log(const QString& milestone)
{
    m_game.the<Analytics>().desingEvent("LoadTime:" + milestone, m_game.clock().realTime() - m_time);
    resetTime();
}
