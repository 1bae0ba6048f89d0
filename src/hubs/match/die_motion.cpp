#include "die_motion.h"

#include "dice.h"
#include "engine/motion.h"
#include "engine/random.h"

#include <array>
#include <numbers>

using namespace Motion;

static constexpr double lean = 18; // degrees: the player sits before the table and not above it
static constexpr double hover = 1.1; // edges

static double part(double age, double start, double duration)
{
    return std::clamp((age - start) / duration, 0.0, 1.0);
}

/** A throw of height 1: up and down again. */
static double arc(double part)
{
    return 4 * part * (1 - part);
}

static QQuaternion turn(const QVector3D& axis, double degrees)
{
    return QQuaternion::fromAxisAndAngle(axis, float(degrees));
}

static double any(Random& random, double lowest, double highest)
{
    return lowest + random.generateDouble() * (highest - lowest);
}

static QQuaternion turnOnEveryAxis(double degrees)
{
    return QQuaternion::fromEulerAngles(QVector3D(1, 1, 1) * float(degrees));
}

/** The rotation in which a face, 1 to 6, looks at the player: where its right, its top and itself are on the die. */
static QQuaternion showing(int face)
{
    static constexpr std::array<std::array<QVector3D, 3>, 6> axes = { {
        { { { 1, 0, 0 }, { 0, 1, 0 }, { 0, 0, 1 } } },
        { { { 1, 0, 0 }, { 0, 0, 1 }, { 0, -1, 0 } } },
        { { { 0, 0, -1 }, { 0, 1, 0 }, { 1, 0, 0 } } },
        { { { 0, 0, 1 }, { 0, 1, 0 }, { -1, 0, 0 } } },
        { { { 1, 0, 0 }, { 0, 0, -1 }, { 0, 1, 0 } } },
        { { { -1, 0, 0 }, { 0, 1, 0 }, { 0, 0, -1 } } },
    } };
    const auto& [right, up, out] = axes.at(size_t(face - 1));
    return QQuaternion::fromAxes(right, up, out).inverted();
}

// ---- what is seen

QPointF DieMotion::position() const
{
    const double up = m_pose.height * m_size * std::sin(qDegreesToRadians(lean));
    return m_pose.ground - QPointF(0, up);
}

QQuaternion DieMotion::rotation() const
{
    return turn({ 1, 0, 0 }, -lean) * m_pose.rotation;
}

QPointF DieMotion::shadow() const
{
    const double reach = (0.14 + 0.35 * m_pose.height) * edge(); // the light comes from above
    return m_pose.ground + QPointF(0.3 * reach, reach);
}

void DieMotion::show(const Pose& pose)
{
    m_pose = pose;
    emit moved();
}

void DieMotion::move(const Routine& motion)
{
    m_moving.stop();
    m_moving = motion;
}

void DieMotion::move(double duration, const std::function<Pose(double)>& poseAt)
{
    move(tween<double>(*this, 0, duration, [=, this](double age) { show(poseAt(age)); }, duration));
}

void DieMotion::update(double)
{
    if (m_face != m_shownFace)
        changeFace(std::exchange(m_shownFace, m_face));
    else if (m_seat && *m_seat != std::pair(m_place, m_loose) && !m_moving.running())
        slide();
}

void DieMotion::changeFace(int before)
{
    if (m_face == Rolling) return move(tumble());
    if (m_face == None) return vanish();
    if (before == Rolling) return land();
    scatter();
    move({});
    show(rest());
}

// ---- on the table

/** From now on it lies at its place, or will when it is there. */
DieMotion::Pose DieMotion::rest()
{
    m_leaving = false;
    m_seat = { m_place, m_loose };
    const QQuaternion shown = showing(m_shownFace);
    if (!m_loose) return { m_place, 0, 1, shown };
    return { m_place + m_aside * m_size, 0, 1, turn({ 0, 0, 1 }, m_twist) * shown };
}

void DieMotion::scatter()
{
    auto& random = the<Random>();
    m_aside = { any(random, -0.12, 0.12), any(random, -0.08, 0.08) };
    m_twist = any(random, -10, 10);
}

void DieMotion::slide()
{
    const Pose from = m_pose, to = rest();
    move(0.2, [=](double age) -> Pose {
        const double way = age / 0.2;
        return { between(from.ground, to.ground, ease(BackOut, way)), 0.35 * arc(way), 1,
            QQuaternion::slerp(from.rotation, to.rotation, float(way)) };
    });
}

void DieMotion::vanish()
{
    m_seat.reset();
    if (m_leaving) return;
    const Pose from = m_pose;
    const double start = 0.1 * m_number;
    move(start + 0.03, [=](double age) -> Pose {
        return { from.ground, from.height, from.scale * (1 - part(age, start, 0.03)), from.rotation };
    });
}

// ---- thrown

Routine DieMotion::tumble()
{
    auto& random = the<Random>();
    const QVector3D about(any(random, 0.5, 1.5), any(random, 0.5, 1.5), any(random, 0.5, 1.5));
    const double speed = any(random, 720, 1080), phase = any(random, 0, 2 * std::numbers::pi);
    scatter();
    m_axis = m_pose.rotation.rotatedVector(about);
    m_seat.reset();
    m_leaving = false;
    if (edge() == 0) m_pose.ground = m_hand;

    const Pose from = m_pose;
    const double start = clock().time() - clock().delta(); // it moves in this very frame
    for (;;) {
        const double age = clock().time() - start;
        const double swing = phase + age * 7;
        const double risen = ease(QuadOut, part(age, 0, 0.18));
        const QPointF aloft = m_air + QPointF(std::cos(swing), std::sin(swing)) * m_size * 0.25;
        show({ between(from.ground, aloft, ease(SinInOut, part(age, 0, 0.3))),
            between(from.height, hover + 0.2 * std::sin(swing * 1.7), risen), between(from.scale, 1.0, risen),
            from.rotation * turn(about, speed * age) });
        co_await nextFrame();
    }
}

/** It goes on in the direction in which it turns already, even when the other one is shorter. */
void DieMotion::land()
{
    const Pose from = m_pose, to = rest();
    QVector3D axis;
    float angle;
    (to.rotation * from.rotation.conjugated()).getAxisAndAngle(&axis, &angle);
    if (QVector3D::dotProduct(axis, m_axis) < 0) angle -= 360;

    move(Dice::landingTime, [=](double age) -> Pose {
        const double way = age / Dice::landingTime, fall = part(way, 0, 0.6), bounce = part(way, 0.6, 0.4);
        return { between(from.ground, to.ground, ease(QuadOut, way)),
            fall < 1 ? from.height * (1 - fall * fall) : 0.3 * arc(bounce), between(from.scale, 1.0, way),
            way < 1 ? turn(axis, angle * ease(QuadOut, way)) * from.rotation : to.rotation };
    });
}

// ---- from place to place

void DieMotion::arrive(int face, const QPointF& from)
{
    m_face = m_shownFace = face;
    const Pose to = rest();
    const double turnStart = 0.2 + 0.2 * m_number;
    const double growStart = 0.2 + 0.08 * m_number, moveStart = 0.4 + 0.1 * m_number;
    move(std::max(turnStart + 0.3, moveStart + 0.5), [=](double age) -> Pose {
        const double way = part(age, moveStart, 0.5), turned = part(age, turnStart, 0.3);
        return { between(from, to.ground, ease(QuadOut, way)), arc(way), part(age, growStart, 0.2),
            turnOnEveryAxis(180 * (turned - 1)) * to.rotation };
    });
}

void DieMotion::fly(const QPointF& target)
{
    m_seat.reset();
    m_leaving = true;
    const Pose from = m_pose;
    const double start = 0.1 * (m_number + 1), end = start + 0.72;
    move(end, [=](double age) -> Pose {
        const double lifted = part(age, start, 0.2), way = part(age, start + 0.1, 0.5), gone = part(age, end - 0.2, 0.2);
        return { between(from.ground, target, ease(SinInOut, way)), 0.4 * lifted * (1 - way) + arc(way),
            (1 + 0.15 * lifted - 0.5 * way) * (1 - gone), turnOnEveryAxis(-180 * way) * from.rotation };
    });
}
