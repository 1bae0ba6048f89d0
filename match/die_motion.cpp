#include "die_motion.h"

#include "die_geometry.h"
#include "engine/motion.h"
#include "engine/random.h"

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

static QQuaternion turnOnEveryAxis(double degrees)
{
    return QQuaternion::fromEulerAngles(QVector3D(1, 1, 1) * float(degrees));
}

// ---- what is seen

QVector3D DieMotion::position() const
{
    const double up = m_pose.height * m_size * std::sin(qDegreesToRadians(lean));
    return { float(m_pose.ground.x()), float(up - m_pose.ground.y()), 0 };
}

QQuaternion DieMotion::rotation() const
{
    return turn({ 1, 0, 0 }, -lean) * m_pose.rotation;
}

QVector3D DieMotion::shadow() const
{
    const double reach = (0.14 + 0.35 * m_pose.height) * edge(); // the light comes from above
    return { float(m_pose.ground.x() + reach * 0.3), float(-m_pose.ground.y() - reach), 0 };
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

void DieMotion::update(double)
{
    if (m_face != m_shownFace) {
        const int before = std::exchange(m_shownFace, m_face);
        if (m_face == Rolling)
            move(tumble());
        else if (m_face == None)
            vanish();
        else if (before == Rolling)
            land();
        else
            lie();
    } else if (m_liesAt && *m_liesAt != std::pair(m_place, m_loose))
        slide();
}

// ---- on the table

DieMotion::Pose DieMotion::lying()
{
    m_liesAt = { m_place, m_loose };
    const QQuaternion shown = DieGeometry::showing(m_shownFace);
    if (!m_loose) return { m_place, 0, 1, shown };
    return { m_place + m_aside * m_size, 0, 1, turn({ 0, 0, 1 }, m_twist) * shown };
}

void DieMotion::lie()
{
    move({});
    show(lying());
}

void DieMotion::slide()
{
    const Pose from = m_pose, to = lying();
    move(tween<double>(
        *this, 0, 1,
        [=, this](double way) {
            show({ between(from.ground, to.ground, ease(BackOut, way)), 0.35 * arc(way), 1,
                QQuaternion::slerp(from.rotation, to.rotation, float(way)) });
        },
        0.2));
}

void DieMotion::vanish()
{
    if (m_leaving) return;
    m_liesAt.reset();
    const Pose from = m_pose;
    move(tween<double>(
        *this, from.scale, 0,
        [=, this](double scale) {
            show({ from.ground, from.height, scale, from.rotation });
        },
        0.03, Linear, 0.1 * m_number));
}

// ---- thrown

Routine DieMotion::tumble()
{
    auto& random = the<Random>();
    const auto any
        = [&random](double lowest, double highest) { return lowest + random.generateDouble() * (highest - lowest); };
    const QVector3D axis = QVector3D(1 + any(-0.5, 0.5), 1 + any(-0.5, 0.5), 1 + any(-0.5, 0.5)).normalized();
    const double speed = any(720, 1080), phase = any(0, 2 * std::numbers::pi);
    m_aside = { any(-0.12, 0.12), any(-0.1, 0.1) };
    m_twist = any(-11, 11);
    m_axis = m_pose.rotation.rotatedVector(axis);
    m_liesAt.reset();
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
            from.rotation * turn(axis, speed * age) });
        co_await nextFrame();
    }
}

/** It turns on in the direction in which it is turning, even when the other one is shorter. */
void DieMotion::land()
{
    const Pose from = m_pose, to = lying();
    QVector3D axis;
    float angle;
    (to.rotation * from.rotation.conjugated()).getAxisAndAngle(&axis, &angle);
    if (QVector3D::dotProduct(axis, m_axis) < 0) angle -= 360;

    move(tween<double>(
        *this, 0, 1,
        [=, this](double way) {
            const double fall = part(way, 0, 0.6), bounce = part(way, 0.6, 0.4);
            show({ between(from.ground, to.ground, ease(QuadOut, way)),
                way < 0.6 ? from.height * (1 - fall * fall) : 0.3 * arc(bounce), between(from.scale, 1.0, way),
                way < 1 ? turn(axis, angle * ease(QuadOut, way)) * from.rotation : to.rotation });
        },
        0.28));
}

// ---- from place to place

void DieMotion::arrive(int face, const QPointF& from)
{
    m_face = m_shownFace = face;
    m_leaving = false;
    const Pose to = lying();
    move(tween<double>(
        *this, 0, 1.6,
        [=, this](double age) {
            const double way = part(age, 0.4 + 0.1 * m_number, 0.5);
            const double turned = part(age, 0.2 + 0.2 * m_number, 0.3);
            show({ between(from, to.ground, ease(QuadOut, way)), arc(way), part(age, 0.2 + 0.08 * m_number, 0.2),
                turnOnEveryAxis(180 * (turned - 1)) * to.rotation });
        },
        1.6));
}

void DieMotion::fly(const QPointF& target)
{
    m_liesAt.reset();
    m_leaving = true;
    const Pose from = m_pose;
    const double start = 0.1 * (m_number + 1), end = start + 0.72;
    move(tween<double>(
        *this, 0, end,
        [=, this](double age) {
            const double lifted = part(age, start, 0.2), way = part(age, start + 0.1, 0.5), gone = part(age, end - 0.2, 0.2);
            show({ between(from.ground, target, ease(SinInOut, way)), 0.4 * lifted * (1 - way) + arc(way),
                (1 + 0.15 * lifted - 0.5 * way) * (1 - gone), turnOnEveryAxis(-180 * way) * from.rotation });
        },
        end));
}
