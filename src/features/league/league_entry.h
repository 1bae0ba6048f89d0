#pragma once

#include "engine/component.h"

#include <QDateTime>

/** What the league's icon shows. */
class LeagueEntry : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool available READ available NOTIFY changed)
    Q_PROPERTY(bool coming READ coming NOTIFY changed)
    Q_PROPERTY(int missingLevel READ missingLevel NOTIFY changed) ///< 0 once it is reached
    Q_PROPERTY(QDateTime end READ end NOTIFY changed) ///< only while it runs
    Q_PROPERTY(QString pack READ pack NOTIFY changed)

public:
    using Component::Component;

    bool available() const { return m_shown.id >= 0; }
    bool coming() const { return m_shown.coming; }
    int missingLevel() const { return m_shown.missingLevel; }
    QDateTime end() const { return QDateTime::fromMSecsSinceEpoch(m_shown.end, Qt::UTC); }
    QString pack() const { return m_pack; }

signals:
    void changed();

protected:
    void start() override { update(0); }
    void update(double delta) override;

private:
    struct Shown {
        int id = -1;
        bool coming = false;
        int missingLevel = 0;
        qint64 end = 0;

        bool operator==(const Shown&) const = default;
    };

    Shown m_shown;
    QString m_pack;
};
