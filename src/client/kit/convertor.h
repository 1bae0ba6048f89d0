#pragma once

#include "engine/component.h"

/**
 * A number that runs to its new value, faster and faster, for a bar or a counter:
 *
 *     Convertor { id: progress; max: 1000 }          // progress.changeTo(400)
 *     Bar { fill: progress.ratio }
 */
class Convertor : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(IncType type MEMBER m_type NOTIFY changed)
    Q_PROPERTY(double min MEMBER m_min NOTIFY changed)
    Q_PROPERTY(double max MEMBER m_max NOTIFY changed)
    Q_PROPERTY(double current READ current WRITE setCurrent NOTIFY changed)
    Q_PROPERTY(double ratio READ ratio NOTIFY changed)
    Q_PROPERTY(QString text READ text NOTIFY changed)

public:
    enum class IncType { VALUE, VALUEwithMAX, TIME, Percent };
    Q_ENUM(IncType)

    using Component::Component;

    double current() const { return m_current; }
    double ratio() const { return m_max > m_min ? (m_current - m_min) / (m_max - m_min) : 0; }
    QString text() const;

    /** Puts the value there at once. */
    void setCurrent(double current);
    /** Lets it run there, but not out of its range. */
    Q_INVOKABLE void changeTo(double target);
    Q_INVOKABLE void changeDelta(double delta) { changeTo(m_target + delta); }

signals:
    void changed();
    void finished();

protected:
    void update(double delta) override;

private:
    IncType m_type = IncType::VALUE;
    double m_min = 0;
    double m_max = 1;
    double m_current = 0;
    double m_target = 0;
    bool m_inChange = false;
    double m_age = 0;
    double m_step = 1;
};
