#include "rounded_box.h"

#include <QQuickWindow>
#include <QSGGeometryNode>
#include <QSGVertexColorMaterial>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

namespace {

/** A colour that changes from top to bottom. */
struct Shade {
    QColor top;
    QColor bottom;
    double from = 0; ///< where the box begins and ends
    double to = 1;

    /** As the graphics card wants it: multiplied by how opaque it is. */
    QSGGeometry::ColoredPoint2D at(QPointF point, double opacity) const
    {
        const double down = std::clamp((point.y() - from) / std::max(1e-6, to - from), 0.0, 1.0);
        const auto mixed = [&](float high, float low) { return high + (low - high) * down; };
        const double alpha = mixed(top.alphaF(), bottom.alphaF()) * opacity;
        const auto part = [&](float high, float low) { return uchar(std::lround(mixed(high, low) * alpha * 255)); };
        QSGGeometry::ColoredPoint2D vertex;
        vertex.set(float(point.x()), float(point.y()), part(top.redF(), bottom.redF()), part(top.greenF(), bottom.greenF()),
            part(top.blueF(), bottom.blueF()), uchar(std::lround(alpha * 255)));
        return vertex;
    }
};

struct Box {
    QRectF place;
    double radius;
    QColor top, bottom;
    BoxBorder rim {};
};

class Triangles : public QSGGeometryNode {
public:
    Triangles()
        : m_geometry(QSGGeometry::defaultAttributes_ColoredPoint2D(), 0)
    {
        m_geometry.setDrawingMode(QSGGeometry::DrawTriangles);
        setGeometry(&m_geometry);
        setMaterial(&m_material);
    }

    void add(int a, int b, int c)
    {
        for (const int corner : { a, b, c })
            m_order.push_back(quint16(corner));
    }

    /** Passes on what has been added. What is opaque needn't be mixed with what lies below, which then isn't painted. */
    void finish(bool opaque)
    {
        m_material.setFlag(QSGMaterial::Blending, !opaque);
        m_geometry.allocate(int(corners.size()), int(m_order.size()));
        std::ranges::copy(corners, m_geometry.vertexDataAsColoredPoint2D());
        std::ranges::copy(m_order, m_geometry.indexDataAsUShort());
        markDirty(DirtyGeometry | DirtyMaterial);
        corners.clear();
        m_order.clear();
    }

    std::vector<QSGGeometry::ColoredPoint2D> corners;

private:
    std::vector<quint16> m_order;
    QSGGeometry m_geometry;
    QSGVertexColorMaterial m_material;
};

/** Draws one box: its edges, which are soft, and what lies within them. */
class BoxNode : public QSGNode {
public:
    BoxNode()
    {
        appendChildNode(&m_edges);
        appendChildNode(&m_inside);
    }

    void draw(const Box& box, double pixel)
    {
        if (!box.place.isEmpty()) trace(box, pixel);
        m_edges.finish(false);
        m_inside.finish(box.top.alpha() == 255 && box.bottom.alpha() == 255);
    }

private:
    void trace(const Box& box, double pixel)
    {
        begin(box, pixel);
        const Shade ground { box.top, box.bottom, box.place.top(), box.place.bottom() };
        const double soft = pixel / 2; // all edges fade within a pixel
        if (box.rim.width > 0) {
            const Shade frame { box.rim.color, box.rim.color };
            ring(-soft, frame, 0);
            ring(soft, frame, 1, true);
            ring(box.rim.width - soft, frame, 1, true);
            ring(box.rim.width + soft, ground, 1, true);
        } else {
            ring(-soft, ground, 0);
            ring(soft, ground, 1, true);
        }
        if (box.top.alpha() > 0 || box.bottom.alpha() > 0) fill();
    }

    /** As many corners as it takes that nobody sees them. */
    void begin(const Box& box, double pixel)
    {
        m_place = box.place;
        m_radius = std::clamp(box.radius, 0.0, std::min(m_place.width(), m_place.height()) / 2);
        const double unseen = 0.4 * pixel;
        m_steps = m_radius > unseen ? int(std::ceil(std::numbers::pi / 4 / std::acos(1 - unseen / m_radius))) : 0;
        m_around = 4 * (m_steps + 1);
    }

    /** Runs around the box, so far within it, from the middle of its upper edge. */
    void ring(double inset, const Shade& shade, double opacity, bool joined = false)
    {
        const int first = int(m_edges.corners.size());
        const double radius = std::max(0.0, m_radius - inset);
        const double inwards = std::max(m_radius, inset); // to the centre of a corner
        for (int corner = 0; corner < 4; ++corner) { // upper right, lower right, lower left, upper left
            const QPointF centre(corner < 2 ? m_place.right() - std::min(inwards, m_place.width() / 2)
                                            : m_place.left() + std::min(inwards, m_place.width() / 2),
                corner == 1 || corner == 2 ? m_place.bottom() - std::min(inwards, m_place.height() / 2)
                                           : m_place.top() + std::min(inwards, m_place.height() / 2));
            for (int step = 0; step <= m_steps; ++step) {
                const double turn = (corner - 1 + (m_steps ? double(step) / m_steps : 0.5)) * std::numbers::pi / 2;
                const double reach = m_steps ? radius : radius * std::numbers::sqrt2;
                m_edges.corners.push_back(shade.at(centre + QPointF(std::cos(turn), std::sin(turn)) * reach, opacity));
            }
        }
        if (!joined) return;
        for (int i = 0; i < m_around; ++i) {
            const int next = (i + 1) % m_around;
            m_edges.add(first - m_around + i, first + i, first + next);
            m_edges.add(first - m_around + i, first + next, first - m_around + next);
        }
    }

    /** Within the last ring, in stripes from side to side, so that a colour changes evenly on its way down. */
    void fill()
    {
        m_inside.corners.assign(m_edges.corners.end() - m_around, m_edges.corners.end());
        for (int right = 0; right < m_around / 2 - 1; ++right) {
            const int left = m_around - 1 - right;
            m_inside.add(left, right, right + 1);
            m_inside.add(left, right + 1, left - 1);
        }
    }

    Triangles m_edges, m_inside;
    QRectF m_place;
    double m_radius = 0;
    int m_steps = 0;
    int m_around = 0;
};

struct PlateNode : QSGNode {
    PlateNode()
    {
        for (BoxNode* box : { &outline, &edge, &surface })
            appendChildNode(box);
    }

    BoxNode outline, edge, surface;
};

/** The node that draws an item, or none where there is nothing to draw. */
template <class Node> Node* nodeOf(const QQuickItem& item, QSGNode* old)
{
    if (item.width() > 0 && item.height() > 0) return old ? static_cast<Node*>(old) : new Node;
    delete old;
    return nullptr;
}

double pixelOf(const QQuickItem& item)
{
    return 1 / item.window()->effectiveDevicePixelRatio();
}

} // namespace

RoundedBox::RoundedBox(QQuickItem* parent)
    : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(this, &RoundedBox::changed, this, &QQuickItem::update);
}

QSGNode* RoundedBox::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = nodeOf<BoxNode>(*this, old);
    if (node) node->draw({ boundingRect(), m_radius, m_color, m_color, m_border }, pixelOf(*this));
    return node;
}

PlateBody::PlateBody(QQuickItem* parent)
    : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(this, &PlateBody::changed, this, &QQuickItem::update);
    connect(this, &PlateBody::surfaceMoved, this, &QQuickItem::update);
}

QSGNode* PlateBody::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = nodeOf<PlateNode>(*this, old);
    if (!node) return nullptr;
    const double border = 5, pixel = pixelOf(*this);
    const QRectF body = boundingRect().adjusted(0, m_surfaceY, 0, 0);
    const QRectF surface(0, m_surfaceY, width(), height() - m_depth);
    node->outline.draw({ body.adjusted(-border, -border, border, border), m_radius + border, m_outline, m_outline }, pixel);
    node->edge.draw({ body, m_radius, m_edge, m_edge }, pixel);
    node->surface.draw({ surface, m_radius, m_high, m_low, { 4, m_rim } }, pixel);
    return node;
}
