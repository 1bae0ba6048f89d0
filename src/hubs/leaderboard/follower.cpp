#include "follower.h"

void Follower::update(double delta)
{
    const double way = target - m_position;
    if (std::abs(way) > 1) moveTo(m_position + way * std::clamp(delta * 60 * speed, 0.0, 1.0));
}

void Follower::moveTo(double position)
{
    m_position = position;
    emit moved();
}
