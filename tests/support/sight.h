#pragma once

#include <QList>
#include <QPointF>

class LocalizationManager;
class QQuickItem;
class QQuickWindow;

/** What a player can make out in a window. */
class Sight {
public:
    Sight(QQuickWindow& window, const LocalizationManager& texts)
        : m_window(window)
        , m_texts(texts)
    {
    }

    /** What is visible under this name, see `Walk`: first by objectName, then by text, and what lies on top first. */
    QList<QQuickItem*> named(const QString& name) const;
    /** The first of them that a finger would hit. */
    QQuickItem* reachable(const QString& name) const;
    /** The same, after scrolling to it. When none is in sight, all lists are back where they were. */
    QQuickItem* scrolledTo(const QString& name) const;

    /** All controls that a finger would hit now. */
    QList<QQuickItem*> touchable() const;
    /** Why a finger wouldn't hit it; empty when it would. */
    QString obstacleTo(const QQuickItem& item) const;
    static QPointF middleOf(const QQuickItem& item);

private:
    QQuickWindow& m_window;
    const LocalizationManager& m_texts;
};
