#include "board_art.h"

#include "board_design.h"

#include <QPainter>
#include <QPainterPath>
#include <QtMath>

namespace {

struct SnakeLook {
    QColor skin, shade, pattern;
};

const SnakeLook snakeLooks[] = {
    { "#ff5a5f", "#c4203f", "#ffe08a" },
    { "#a952f5", "#6d22c0", "#ffb8ec" },
    { "#19b9d6", "#0a78ad", "#e6ffff" },
    { "#ff9626", "#d95a00", "#5a2a10" },
};
const QColor artInk("#24123f"), artShadow(20, 10, 50, 60);
constexpr QPointF shadowFall(0.04, 0.07);
constexpr double inkWidth = 0.032;

QPen roundPen(const QColor& colour, double width)
{
    return { colour, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin };
}

/** Of length 1, at a right angle to the way. */
QPointF across(const QPointF& way)
{
    return QPointF(-way.y(), way.x()) / std::max(1e-9, std::hypot(way.x(), way.y()));
}

/** Half of a snake's width: a slim neck, a full belly, a pointed tail. */
double girth(double part)
{
    return 0.02 + (0.095 + 0.04 * std::sin(M_PI * std::min(1.0, part * 1.3))) * std::sqrt(std::min(1.0, (1 - part) * 2.4));
}

/** About the origin, looking up. */
void paintHead(QPainter& painter, const SnakeLook& look)
{
    QPainterPath tongue({ 0, -0.22 });
    tongue.lineTo(0, -0.37);
    tongue.lineTo(-0.05, -0.44);
    tongue.moveTo(0, -0.37);
    tongue.lineTo(0.05, -0.44);
    painter.strokePath(tongue, roundPen(artInk, 0.06));
    painter.strokePath(tongue, roundPen("#ff3355", 0.03));

    QPainterPath skull({ 0, -0.27 });
    skull.cubicTo(0.14, -0.27, 0.24, -0.06, 0.23, 0.05);
    skull.cubicTo(0.21, 0.25, -0.21, 0.25, -0.23, 0.05);
    skull.cubicTo(-0.24, -0.06, -0.14, -0.27, 0, -0.27);
    QRadialGradient skin({ 0, -0.06 }, 0.3);
    skin.setStops({ { 0, look.skin.lighter(125) }, { 0.6, look.skin }, { 1, look.shade } });
    painter.setPen(roundPen(artInk, inkWidth));
    painter.setBrush(skin);
    painter.drawPath(skull);

    for (const double side : { -1.0, 1.0 }) {
        painter.setPen(roundPen(artInk, 0.022));
        painter.setBrush(Qt::white);
        painter.drawEllipse(QPointF(side * 0.11, 0.01), 0.082, 0.09);
        painter.setPen(Qt::NoPen);
        painter.setBrush(artInk);
        painter.drawEllipse(QPointF(side * 0.1, -0.012), 0.04, 0.052);
        painter.drawEllipse(QPointF(side * 0.045, -0.19), 0.014, 0.02);
        painter.setBrush(Qt::white);
        painter.drawEllipse(QPointF(side * 0.1 - 0.012, -0.03), 0.014, 0.014);
    }
}

}

BoardArt::BoardArt(QQuickItem* parent)
    : QQuickPaintedItem(parent)
{
    setAntialiasing(true);
    connect(this, &BoardArt::changed, this, [this] { update(); });
}

QPointF BoardArt::middleOf(int cell) const
{
    return SnakeAndLadderDesignerData::middleOf(cell, m_size) * m_size;
}

/** A longer snake has more bends. They follow from its cells, so a board looks the same on each visit. */
QPointF BoardArt::onSnake(int head, int tail, double part) const
{
    const QPointF start = middleOf(head), way = middleOf(tail) - start;
    const double bends = std::max(3.0, std::round(std::hypot(way.x(), way.y()) * 1.2));
    const double swing = (head % 2 ? 1 : -1) * (0.2 + 0.015 * (tail % 4));
    return start + way * part + across(way) * swing * std::sin(M_PI * bends * part) * std::min(1.0, 0.45 + 3 * part);
}

QPointF BoardArt::along(int from, int to, double part) const
{
    const bool isSnake = m_links.contains(QVariantMap { { "snake", true }, { "from", from }, { "to", to } });
    const QPointF place = isSnake ? onSnake(from, to, part) : middleOf(from) + (middleOf(to) - middleOf(from)) * part;
    return place * width() / std::max(1, m_size);
}

void BoardArt::paint(QPainter* painter)
{
    if (m_size < 1) return;
    painter->scale(width() / m_size, height() / m_size);
    for (const bool snakes : { false, true }) { // they lie on the ladders
        for (int look = 0; const QVariant& each : std::as_const(m_links)) {
            const QVariantMap link = each.toMap();
            const int from = link["from"].toInt(), to = link["to"].toInt();
            if (link["snake"].toBool() != snakes || from == to) continue;
            snakes ? paintSnake(*painter, from, to, look++) : paintLadder(*painter, from, to);
        }
    }
}

void BoardArt::paintLadder(QPainter& painter, int foot, int top) const
{
    const QPointF start = middleOf(foot), way = middleOf(top) - start, side = across(way) * 0.17;
    const int count = std::max(2, int(std::hypot(way.x(), way.y()) / 0.3));
    const QList<QLineF> rails { { start - side, start + way - side }, { start + side, start + way + side } };
    QList<QLineF> rungs;
    for (int rung = 0; rung < count; ++rung) {
        const QPointF middle = start + way * (rung + 0.5) / count;
        rungs << QLineF(middle - side, middle + side);
    }

    const auto draw = [&painter](QList<QLineF> lines, const QColor& colour, double width, QPointF offset = {}) {
        for (QLineF& line : lines)
            line.translate(offset);
        painter.setPen(roundPen(colour, width));
        painter.drawLines(lines);
    };
    const auto drawWood = [&draw](const QList<QLineF>& lines, const QColor& wood, double width) {
        draw(lines, artInk, width + 1.6 * inkWidth);
        draw(lines, wood, width);
        draw(lines, wood.lighter(135), width * 0.35, { -0.008, -0.012 });
    };
    draw(rails + rungs, artShadow, 0.11, shadowFall);
    drawWood(rungs, "#f5b041", 0.055);
    drawWood(rails, "#b9652f", 0.075);
}

void BoardArt::paintSnake(QPainter& painter, int head, int tail, int number) const
{
    const SnakeLook& look = snakeLooks[size_t(number) % std::size(snakeLooks)];
    const int steps = 120;
    const auto at = [&](int step) { return onSnake(head, tail, double(step) / steps); };
    const auto sideAt = [&](int step) { return across(at(step + 1) - at(step - 1)) * girth(double(step) / steps); };
    const auto body = [&](double share) {
        QPolygonF left, right;
        for (int step = 0; step <= steps; ++step) {
            left << at(step) + sideAt(step) * share;
            right.prepend(at(step) - sideAt(step) * share);
        }
        return QPolygonF(left + right);
    };
    const auto fill = [&painter](const QPolygonF& shape, const QColor& colour, const QPen& pen = Qt::NoPen) {
        painter.setPen(pen);
        painter.setBrush(colour);
        painter.drawPolygon(shape, Qt::WindingFill);
    };
    fill(body(1.15).translated(shadowFall), artShadow);
    fill(body(1), look.shade, roundPen(artInk, inkWidth));
    fill(body(0.66).translated(-0.006, -0.012), look.skin);

    double sinceDiamond = -0.1;
    for (int step = 1; step < steps - 8; ++step) {
        sinceDiamond += QLineF(at(step - 1), at(step)).length();
        if (sinceDiamond < 0.23) continue;
        sinceDiamond = 0;
        const QPointF side = sideAt(step) * 0.55, ahead(-side.y() * 1.3, side.x() * 1.3);
        fill(QList { at(step) + side, at(step) + ahead, at(step) - side, at(step) - ahead }, look.pattern);
    }

    const QPointF gaze = at(0) - at(5);
    painter.save();
    painter.translate(at(0));
    painter.rotate(qRadiansToDegrees(std::atan2(gaze.x(), -gaze.y())));
    paintHead(painter, look);
    painter.restore();
}
