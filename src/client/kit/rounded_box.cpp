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

/** One way around a box. Two of them can be joined, corner by corner. */
using Ring = std::vector<QSGGeometry::ColoredPoint2D>;

class Triangles : public QSGGeometryNode {
public:
    explicit Triangles(bool opaque)
        : m_geometry(QSGGeometry::defaultAttributes_ColoredPoint2D(), 0)
    {
        m_geometry.setDrawingMode(QSGGeometry::DrawTriangles);
        setGeometry(&m_geometry);
        m_material.setFlag(QSGMaterial::Blending, !opaque);
        setMaterial(&m_material);
    }

    /** From one corner of the rings to another. */
    void addBetween(const Ring& outer, const Ring& inner, int from, int to)
    {
        const int first = take(outer), second = take(inner), around = int(inner.size());
        for (int i = from; i < to; ++i)
            addQuad(first + i, first + (i + 1) % around, second + (i + 1) % around, second + i);
    }

    /** In three stripes from side to side, so that a colour changes evenly on its way down, and the round corners. */
    void addWithin(const Ring& ring)
    {
        const int first = take(ring), steps = int(ring.size()) / 4;
        const int right = first + steps - 1, left = first + 3 * steps; // where the upper corners end
        const int lowRight = first + steps, lowLeft = first + 3 * steps - 1;
        addQuad(left, right, lowRight, lowLeft);
        addQuad(left + steps - 1, first, right, left);
        addQuad(lowLeft, lowRight, lowRight + steps - 1, lowLeft - steps + 1);
        for (int corner = first; corner < first + 4 * steps; corner += steps)
            for (int step = 2; step < steps; ++step)
                add(corner, corner + step - 1, corner + step);
    }

    /** Passes on what has been added. */
    void finish()
    {
        m_geometry.allocate(int(m_corners.size()), int(m_order.size()));
        std::ranges::copy(m_corners, m_geometry.vertexDataAsColoredPoint2D());
        std::ranges::copy(m_order, m_geometry.indexDataAsUShort());
        markDirty(DirtyGeometry);
        m_corners.clear();
        m_order.clear();
    }

private:
    int take(const Ring& ring)
    {
        const int first = int(m_corners.size());
        m_corners.insert(m_corners.end(), ring.begin(), ring.end());
        return first;
    }

    void add(int a, int b, int c)
    {
        for (const int corner : { a, b, c })
            m_order.push_back(quint16(corner));
    }

    void addQuad(int a, int b, int c, int d)
    {
        add(a, b, c);
        add(a, c, d);
    }

    Ring m_corners;
    std::vector<quint16> m_order;
    QSGGeometry m_geometry;
    QSGVertexColorMaterial m_material;
};

/** A box with round corners, which as many steps go round as it takes that nobody sees them. */
struct Shape {
    Shape(const QRectF& box, double wanted, double pixel)
        : place(box)
        , radius(std::clamp(wanted, 0.0, std::min(place.width(), place.height()) / 2))
        , soft(pixel / 2)
    {
        const double unseen = 0.4 * pixel;
        if (radius > unseen) steps = int(std::ceil(std::numbers::pi / 4 / std::acos(1 - unseen / radius)));
    }

    /** Runs around the box, so far within it, from the middle of its upper edge. */
    Ring ring(double inset, const Shade& shade, double opacity = 1) const
    {
        Ring corners;
        const double reach = std::max(0.0, radius - inset) * (steps ? 1 : std::numbers::sqrt2);
        const double inwards = std::max(radius, inset); // to the centre of a corner
        const double across = std::min(inwards, place.width() / 2), down = std::min(inwards, place.height() / 2);
        for (int corner = 0; corner < 4; ++corner) { // upper right, lower right, lower left, upper left
            const QPointF centre(corner < 2 ? place.right() - across : place.left() + across,
                corner == 1 || corner == 2 ? place.bottom() - down : place.top() + down);
            for (int step = 0; step <= steps; ++step) {
                const double turn = (corner - 1 + (steps ? double(step) / steps : 0.5)) * std::numbers::pi / 2;
                corners.push_back(shade.at(centre + QPointF(std::cos(turn), std::sin(turn)) * reach, opacity));
            }
        }
        return corners;
    }

    QRectF place;
    double radius;
    double soft; ///< all edges fade within a pixel, half of it on each side
    int steps = 0;
};

/** Draws rings within each other. Only what isn't opaque has to be mixed with what lies below; the rest hides it. */
class RingsNode : public QSGNode {
public:
    RingsNode()
    {
        appendChildNode(&m_soft);
        appendChildNode(&m_solid);
    }

    /** From the outside inwards. */
    void begin(const Ring& outermost) { m_last = outermost; }
    void goOn(const Ring& next) { join(next, 0, int(next.size())); }
    /** Leaves out what is along the upper edge. */
    void goOnBelow(const Ring& next) { join(next, int(next.size()) / 4 - 1, int(next.size()) / 4 * 3); }

    /** A whole box, which fades into what is around it. */
    void fill(const Shape& box, const Ring& around, const BoxBorder& border, const Shade& ground)
    {
        begin(around);
        if (border.width > 0) {
            const Shade frame { border.color, border.color };
            goOn(box.ring(box.soft, frame));
            goOn(box.ring(border.width - box.soft, frame));
        }
        goOn(box.ring(border.width + box.soft, ground));
        if (ground.top.alpha() > 0 || ground.bottom.alpha() > 0) (isOpaque(m_last) ? m_solid : m_soft).addWithin(m_last);
        finish();
    }

    void finish()
    {
        m_soft.finish();
        m_solid.finish();
    }

private:
    void join(const Ring& next, int from, int to)
    {
        (isOpaque(m_last) && isOpaque(next) ? m_solid : m_soft).addBetween(m_last, next, from, to);
        m_last = next;
    }

    static bool isOpaque(const Ring& ring)
    {
        return std::ranges::all_of(ring, [](const auto& corner) { return corner.a == 255; });
    }

    Triangles m_soft { false }, m_solid { true };
    Ring m_last;
};

struct PlateNode : QSGNode {
    PlateNode()
    {
        appendChildNode(&below);
        appendChildNode(&surface);
    }

    RingsNode below, surface;
};

/** The node that draws an item, or none where there is nothing to draw. */
template <class Node> Node* nodeOf(QSizeF size, QSGNode* old)
{
    if (!size.isEmpty()) return old ? static_cast<Node*>(old) : new Node;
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
    auto* node = nodeOf<RingsNode>(size(), old);
    if (!node) return nullptr;
    const Shape box(boundingRect(), m_radius, pixelOf(*this));
    const Shade ground { m_color, m_color }, frame { m_border.color, m_border.color };
    node->fill(box, box.ring(-box.soft, m_border.width > 0 ? frame : ground, 0), m_border, ground);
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
    auto* node = nodeOf<PlateNode>({ width(), height() - m_depth }, old);
    if (!node) return nullptr;
    const double border = 5, pixel = pixelOf(*this);
    const Shape body(boundingRect().adjusted(0, m_surfaceY, 0, 0), m_radius, pixel);
    Shape surface({ 0, m_surfaceY, width(), height() - m_depth }, m_radius, pixel);
    surface.steps = body.steps; // so that their rings can be joined
    const Shade outline { m_outline, m_outline }, edge { m_edge, m_edge };

    // Nothing is painted that the surface hides
    node->below.begin(body.ring(-border - body.soft, outline, 0));
    node->below.goOn(body.ring(-border + body.soft, outline));
    node->below.goOn(body.ring(-body.soft, outline));
    node->below.goOnBelow(body.ring(body.soft, edge));
    node->below.goOnBelow(surface.ring(pixel, edge));
    node->below.finish();

    // Where the surface faces down it ends at the edge, if that shows, and else at the outline
    Ring around = surface.ring(-surface.soft, outline);
    if (m_depth > m_surfaceY) {
        const Ring beneath = surface.ring(-surface.soft, edge);
        const int corner = int(around.size()) / 4, sideways = corner > 1 ? 1 : 0;
        std::copy(beneath.begin() + corner + sideways, beneath.begin() + 3 * corner - sideways,
            around.begin() + corner + sideways);
    }
    node->surface.fill(surface, around, { 4, m_rim }, { m_high, m_low, surface.place.top(), surface.place.bottom() });
    return node;
}
