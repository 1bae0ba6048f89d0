#pragma once

#include <QColor>
#include <QQuickItem>

/**
 * What a `Plate` draws: an outline, the dark edge that shows below the surface, and the surface with its lit rim.
 *
 * Three of Qt's rectangles would take several times the triangles, which, without a graphics card, were most of what a
 * frame cost.
 */
class PlateBody : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double radius MEMBER m_radius NOTIFY changed)
    Q_PROPERTY(double depth MEMBER m_depth NOTIFY changed)
    Q_PROPERTY(double surfaceY MEMBER m_surfaceY NOTIFY surfaceMoved) ///< may depend on the others
    Q_PROPERTY(QColor outline MEMBER m_outline NOTIFY changed)
    Q_PROPERTY(QColor edge MEMBER m_edge NOTIFY changed)
    Q_PROPERTY(QColor high MEMBER m_high NOTIFY changed)
    Q_PROPERTY(QColor low MEMBER m_low NOTIFY changed)
    Q_PROPERTY(QColor rim MEMBER m_rim NOTIFY changed)

public:
    explicit PlateBody(QQuickItem* parent = nullptr);

signals:
    void changed();
    void surfaceMoved();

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
