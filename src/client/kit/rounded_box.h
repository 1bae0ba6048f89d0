#pragma once

#include <QColor>
#include <QQuickItem>

/** The frame within a box; as in QML's own rectangle. */
struct BoxBorder {
    Q_GADGET
    Q_PROPERTY(double width MEMBER width)
    Q_PROPERTY(QColor color MEMBER color)

public:
    bool operator==(const BoxBorder&) const = default;

    double width = 0;
    QColor color;
};

/**
 * A `Rectangle` with round corners that costs little to paint: a few triangles, of which those within the edges hide what
 * is below them. Without a graphics card, rectangles with round corners were most of what a frame cost.
 */
class RoundedBox : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double radius MEMBER m_radius NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(BoxBorder border MEMBER m_border NOTIFY changed)

public:
    explicit RoundedBox(QQuickItem* parent = nullptr);

signals:
    void changed();

private:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

    double m_radius = 0;
    QColor m_color = Qt::white;
    BoxBorder m_border;
};

/** What a `Plate` draws: an outline, the dark edge that shows below the surface, and the surface with its lit rim. */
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
