#include "die_geometry.h"

#include <QVector2D>
#include <QVector3D>
#include <array>
#include <numbers>

static constexpr float half = 0.5f;
static constexpr float radius = 0.13f; // of the edges
static constexpr int bends = 4; // steps around half an edge
static constexpr int lines = 2 * bends + 2; // of the grid that covers a face

struct Vertex {
    QVector3D position, normal;
    QVector2D skin;
};

struct Face {
    QVector3D out, right, up;
};

static constexpr std::array<Face, 6> faces = { {
    { { 0, 0, 1 }, { 1, 0, 0 }, { 0, 1, 0 } },
    { { 0, -1, 0 }, { 1, 0, 0 }, { 0, 0, 1 } },
    { { 1, 0, 0 }, { 0, 0, -1 }, { 0, 1, 0 } },
    { { -1, 0, 0 }, { 0, 0, 1 }, { 0, 1, 0 } },
    { { 0, 1, 0 }, { 1, 0, 0 }, { 0, 0, -1 } },
    { { 0, 0, -1 }, { -1, 0, 0 }, { 0, 1, 0 } },
} };

/** Where a line of the grid is: how far around the edge it has gone, as a slope, and how far across the skin. */
struct Line {
    float flat, slope, skin;
};

static Line line(int index)
{
    const bool second = index > bends;
    const float bend = float(second ? index - bends - 1 : bends - index) / bends; // 0 on the flat, 1 at the next face
    const float angle = bend * std::numbers::pi_v<float> / 4;
    const float side = second ? 1 : -1;
    const float flat = half - radius;
    const float across = (flat + radius * angle) / (flat + radius * std::numbers::pi_v<float> / 4);
    return { side * flat, side * std::tan(angle), (1 + side * across) / 2 };
}

static Vertex vertex(int face, int column, int row)
{
    const Line across = line(column), along = line(row);
    const Face& axes = faces[size_t(face)];
    const QVector3D normal = (axes.out + axes.right * across.slope + axes.up * along.slope).normalized();
    const QVector3D middle = axes.out * (half - radius) + axes.right * across.flat + axes.up * along.flat;
    return { middle + normal * radius, normal, { (face % 3 + across.skin) / 3, (face / 3 + along.skin) / 2 } };
}

DieGeometry::DieGeometry()
{
    std::vector<Vertex> vertices;
    std::vector<quint16> corners;
    for (int face = 0; face < 6; ++face)
        for (int row = 0; row < lines; ++row)
            for (int column = 0; column < lines; ++column) {
                const int here = int(vertices.size());
                vertices.push_back(vertex(face, column, row));
                if (column == 0 || row == 0) continue;
                const int left = here - 1, below = here - lines;
                for (const int corner : { below - 1, below, here, below - 1, here, left })
                    corners.push_back(quint16(corner));
            }

    setVertexData({ reinterpret_cast<const char*>(vertices.data()), qsizetype(vertices.size() * sizeof(Vertex)) });
    setIndexData({ reinterpret_cast<const char*>(corners.data()), qsizetype(corners.size() * sizeof(quint16)) });
    setStride(sizeof(Vertex));
    setBounds({ -half, -half, -half }, { half, half, half });
    setPrimitiveType(PrimitiveType::Triangles);
    addAttribute(Attribute::PositionSemantic, offsetof(Vertex, position), Attribute::F32Type);
    addAttribute(Attribute::NormalSemantic, offsetof(Vertex, normal), Attribute::F32Type);
    addAttribute(Attribute::TexCoord0Semantic, offsetof(Vertex, skin), Attribute::F32Type);
    addAttribute(Attribute::IndexSemantic, 0, Attribute::U16Type);
}

QQuaternion DieGeometry::showing(int face)
{
    const Face& axes = faces.at(size_t(face - 1));
    return QQuaternion::fromAxes(axes.right, axes.up, axes.out).inverted();
}

DieShadow::DieShadow()
{
    constexpr int side = 64;
    constexpr float core = 0.42f; // of the way from the middle to the rim, all dark
    QByteArray pixels(side * side * 4, 0);
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            const QVector2D away = QVector2D(std::abs(x + 0.5f - side / 2), std::abs(y + 0.5f - side / 2)) / (side / 2);
            const float beyond
                = QVector2D(std::max(0.f, away.x() - core), std::max(0.f, away.y() - core)).length() / (1 - core);
            const float dark = std::max(0.f, 1 - beyond);
            pixels[(y * side + x) * 4 + 3] = char(qRound(255 * dark * dark * (3 - 2 * dark)));
        }
    setSize({ side, side });
    setFormat(RGBA8);
    setHasTransparency(true);
    setTextureData(pixels);
}
