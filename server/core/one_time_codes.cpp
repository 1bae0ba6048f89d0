#include "one_time_codes.h"

#include <QRandomGenerator>

int OneTimeCodes::make(const QString& receiver, qint64 validUntil)
{
    const int number = QRandomGenerator::system()->bounded(100'000, 1'000'000);
    m_codes.insert(receiver, { number, validUntil });
    return number;
}

OneTimeCodes::Verdict OneTimeCodes::use(const QString& receiver, int number, qint64 now)
{
    const auto code = m_codes.find(receiver);
    if (code == m_codes.end() || code->validUntil < now || code->triesLeft == 0) return Verdict::Expired;
    --code->triesLeft;
    if (code->number != number) return Verdict::Wrong;
    m_codes.erase(code);
    return Verdict::Right;
}
