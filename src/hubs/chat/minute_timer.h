#pragma once

#include "engine/clock.h"
#include "engine/component.h"

/** Tells when the device's clock has begun another minute: time for the chats to say anew how long ago things were said. */
class MinuteTimer : public Component {
    Q_OBJECT

public:
    using Component::Component;

signals:
    void minuteChange();

protected:
    void update(double) override
    {
        const qint64 minute = clock().device().toSecsSinceEpoch() / 60;
        if (std::exchange(m_minute, minute).value_or(minute) != minute) emit minuteChange();
    }

private:
    std::optional<qint64> m_minute;
};
