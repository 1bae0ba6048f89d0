#pragma once

#include <QColor>
#include <QQuickItem>

/**
 * A rectangle with round corners, for all that the game draws itself. Qt's own takes several times the triangles, which,
 * without a graphics card, were most of what a frame cost.
 *
 *     RoundedBox { width: 200; height: 80; radius: 24; color: "gold"; low: "orange"; rim: "white"; rimWidth: 4 }
 */
class RoundedBox : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double radius MEMBER m_radius NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(QColor low MEMBER m_low NOTIFY changed) ///< at the lower edge, if it changes on the way there
    Q_PROPERTY(QColor rim MEMBER m_rim NOTIFY changed)
    Q_PROPERTY(double rimWidth MEMBER m_rimWidth NOTIFY changed) ///< within the box

public:
    explicit RoundedBox(QQuickItem* parent = nullptr);

signals:
    void changed();

private:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

    double m_radius = 0;
    QColor m_color = Qt::white;
    QColor m_low;
    QColor m_rim;
    double m_rimWidth = 0;
};

/** What a `Plate` draws: an outline, the dark edge that shows below the surface, and the surface with its lit rim. */
class PlateBody : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double radius MEMBER m_radius NOTIFY changed)
    Q_PROPERTY(double depth MEMBER m_depth NOTIFY changed)
    Q_PROPERTY(double surfaceY MEMBER m_surfaceY NOTIFY changed)
    Q_PROPERTY(QColor outline MEMBER m_outline NOTIFY changed)
    Q_PROPERTY(QColor edge MEMBER m_edge NOTIFY changed)
    Q_PROPERTY(QColor high MEMBER m_high NOTIFY changed)
    Q_PROPERTY(QColor low MEMBER m_low NOTIFY changed)
    Q_PROPERTY(QColor rim MEMBER m_rim NOTIFY changed)

public:
    explicit PlateBody(QQuickItem* parent = nullptr);

signals:
    void changed();

private:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

    double m_radius = 0;
    double m_depth = 0;
    double m_surfaceY = 0;
    QColor m_outline;
    QColor m_edge;
    QColor m_high;
    QColor m_low;
    QColor m_rim;
};
