#include "plate_body.h"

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

/** Boxes one above the other, as the triangles of one shape. */
class Boxes {
public:
    explicit Boxes(const QQuickItem& item)
        : m_pixel(1 / item.window()->effectiveDevicePixelRatio())
    {
    }

    void add(const QRectF& box, double radius, const QColor& top, const QColor& bottom, double rimWidth = 0,
        const QColor& rim = {})
    {
        if (box.width() <= 0 || box.height() <= 0) return;
        begin(box, radius);
        const Shade ground { top, bottom, box.top(), box.bottom() };
        const double soft = m_pixel / 2; // all edges fade within a pixel
        if (rimWidth > 0) {
            const Shade frame { rim, rim };
            ring(-soft, frame, 0);
            ring(soft, frame, 1, true);
            ring(rimWidth - soft, frame, 1, true);
            ring(rimWidth + soft, ground, 1, true);
        } else {
            ring(-soft, ground, 0);
            ring(soft, ground, 1, true);
        }
        fill();
    }

    QSGNode* drawnBy(QSGNode* old) const
    {
        auto* node = static_cast<QSGGeometryNode*>(old);
        if (m_corners.empty()) {
            delete node;
            return nullptr;
        }
        if (!node) {
            node = new QSGGeometryNode;
            node->setGeometry(new QSGGeometry(QSGGeometry::defaultAttributes_ColoredPoint2D(), 0));
            node->geometry()->setDrawingMode(QSGGeometry::DrawTriangles);
            node->setMaterial(new QSGVertexColorMaterial);
            node->setFlags(QSGNode::OwnsGeometry | QSGNode::OwnsMaterial);
        }
        node->geometry()->allocate(int(m_corners.size()), int(m_triangles.size()));
        std::ranges::copy(m_corners, node->geometry()->vertexDataAsColoredPoint2D());
        std::ranges::copy(m_triangles, node->geometry()->indexDataAsUShort());
        node->markDirty(QSGNode::DirtyGeometry);
        return node;
    }

private:
    /** As many corners as it takes that nobody sees them. */
    void begin(const QRectF& box, double radius)
    {
        m_box = box;
        m_radius = std::clamp(radius, 0.0, std::min(box.width(), box.height()) / 2);
        const double unseen = 0.4 * m_pixel;
        m_steps = m_radius > unseen ? int(std::ceil(std::numbers::pi / 4 / std::acos(1 - unseen / m_radius))) : 0;
        m_around = 4 * (m_steps + 1);
    }

    /** Runs around the box, so far within it, from the middle of its upper edge. */
    void ring(double inset, const Shade& shade, double opacity, bool joined = false)
    {
        const int first = int(m_corners.size());
        const double radius = std::max(0.0, m_radius - inset);
        const double inwards = std::max(m_radius, inset); // to the centre of a corner
        for (int corner = 0; corner < 4; ++corner) { // upper right, lower right, lower left, upper left
            const QPointF centre(corner < 2 ? m_box.right() - std::min(inwards, m_box.width() / 2)
                                            : m_box.left() + std::min(inwards, m_box.width() / 2),
                corner == 1 || corner == 2 ? m_box.bottom() - std::min(inwards, m_box.height() / 2)
                                           : m_box.top() + std::min(inwards, m_box.height() / 2));
            for (int step = 0; step <= m_steps; ++step) {
                const double turn = (corner - 1 + (m_steps ? double(step) / m_steps : 0.5)) * std::numbers::pi / 2;
                const double reach = m_steps ? radius : radius * std::numbers::sqrt2;
                m_corners.push_back(shade.at(centre + QPointF(std::cos(turn), std::sin(turn)) * reach, opacity));
            }
        }
        if (!joined) return;
        for (int i = 0; i < m_around; ++i) {
            const int next = (i + 1) % m_around;
            triangle(first - m_around + i, first + i, first + next);
            triangle(first - m_around + i, first + next, first - m_around + next);
        }
    }

    /** Within the last ring, in stripes from side to side, so that a colour changes evenly on its way down. */
    void fill()
    {
        const int ring = int(m_corners.size()) - m_around, half = m_around / 2;
        for (int i = 0; i < half - 1; ++i) {
            const int right = ring + i, left = ring + m_around - 1 - i;
            triangle(left, right, right + 1);
            triangle(left, right + 1, left - 1);
        }
    }

    void triangle(int a, int b, int c)
    {
        for (const int corner : { a, b, c })
            m_triangles.push_back(quint16(corner));
    }

    double m_pixel;
    QRectF m_box;
    double m_radius = 0;
    int m_steps = 0;
    int m_around = 0;
    std::vector<QSGGeometry::ColoredPoint2D> m_corners;
    std::vector<quint16> m_triangles;
};

} // namespace

PlateBody::PlateBody(QQuickItem* parent)
    : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(this, &PlateBody::changed, this, &QQuickItem::update);
    connect(this, &PlateBody::surfaceMoved, this, &QQuickItem::update);
}

QSGNode* PlateBody::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    const double border = 5;
    Boxes boxes(*this);
    const QRectF body = boundingRect().adjusted(0, m_surfaceY, 0, 0);
    boxes.add(body.adjusted(-border, -border, border, border), m_radius + border, m_outline, m_outline);
    boxes.add(body, m_radius, m_edge, m_edge);
    boxes.add(QRectF(0, m_surfaceY, width(), height() - m_depth), m_radius, m_high, m_low, 4, m_rim);
    return boxes.drawnBy(old);
}
