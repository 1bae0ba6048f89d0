#include "convertor.h"

#include "data/localization.h"

#include <cmath>

QString Convertor::text() const
{
    const auto& texts = the<LocalizationManager>();
    const auto value = qint64(m_current);
    switch (m_type) {
    case IncType::VALUE:
        return texts.number(value);
    case IncType::VALUEwithMAX:
        return texts.outOf(value, qint64(m_max));
    case IncType::TIME:
        return texts.secToString(value);
    case IncType::Percent:
        return texts.digits('%' + texts.number(value));
    }
    return {};
}

void Convertor::setCurrent(double current)
{
    m_current = m_target = current;
    m_inChange = false;
    emit changed();
}

void Convertor::changeTo(double target)
{
    if (!std::exchange(m_inChange, true)) {
        m_age = 0;
        m_step = 1;
    }
    m_target = std::clamp(target, m_min, m_max);
}

void Convertor::update(double delta)
{
    if (!m_inChange) return;
    m_age += 6 * delta;
    m_step += std::exp(m_age);
    const double way = m_target - m_current;
    m_inChange = std::abs(way) > m_step;
    m_current = m_inChange ? m_current + std::copysign(m_step, way) : m_target;
    emit changed();
    if (!m_inChange) emit finished();
}
