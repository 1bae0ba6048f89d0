#pragma once

#include "engine/component.h"

#include <QDateTime>

/** When the free items were last collected, in Unix seconds of the server's clock. */
struct FreeItemTimes {
    qint64 gems = 0;
    qint64 tickets = 0;
};

/** A handful of gems, perhaps for an ad, or of tickets. It is free, and comes again after a while. */
class ShopFreeItem : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool tickets MEMBER m_tickets NOTIFY changed) ///< else gems
    Q_PROPERTY(int amount READ amount NOTIFY changed) ///< none: there is no such item
    Q_PROPERTY(bool needsAd READ needsAd NOTIFY changed)
    Q_PROPERTY(bool available MEMBER m_available NOTIFY changed)
    Q_PROPERTY(QDateTime next MEMBER m_next NOTIFY changed)

public:
    using Component::Component;

    int amount() const;
    bool needsAd() const;

    Q_INVOKABLE void itemClicked();
    static void countAvailable(Game& game); ///< on the Shop tab, as a menu opens

signals:
    void changed();

protected:
    void update(double) override;

private:
    Routine collect();
    QString alreadyCollected() const;

    bool m_tickets = false;
    bool m_available = false;
    QDateTime m_next;
    Routine m_collecting;
    std::optional<qint64> m_lostAt; ///< an answer; in Unix seconds
};
