#include "die_motion.h"

#include "die_geometry.h"
#include "engine/motion.h"
#include "engine/random.h"

#include <numbers>

using namespace Motion;

static constexpr float lean = -24; // degrees: the player sits before the table and not above it
static const QQuaternion leaning = QQuaternion::fromAxisAndAngle(1, 0, 0, lean);

static double part(double age, double start, double duration)
{
    return std::clamp((age - start) / duration, 0.0, 1.0);
}

/** A throw of height 1: up and down again. */
static double arc(double part)
{
    return 4 * part * (1 - part);
}

static float between(Random& random, double lowest, double highest)
{
    return float(lowest + random.generateDouble() * (highest - lowest));
}

QVector3D DieMotion::position() const
{
    const double up = m_pose.height * m_size * std::sin(qDegreesToRadians(-lean));
    return { float(m_pose.ground.x()), float(up - m_pose.ground.y()), 0 };
}

QQuaternion DieMotion::rotation() const
{
    return leaning * m_pose.rotation;
}

QVector3D DieMotion::shadow() const
{
    const double reach = (0.14 + 0.35 * m_pose.height) * m_size * m_pose.scale; // the light comes from above
    return { float(m_pose.ground.x() + reach * 0.3), float(-m_pose.ground.y() - reach), 0 };
}

DieMotion::Pose DieMotion::lying() const
{
    const QQuaternion shown = DieGeometry::showing(m_face);
    if (!m_loose) return { m_place, 0, 1, shown };
    return { m_place + m_aside * m_size, 0, 1, QQuaternion::fromAxisAndAngle(0, 0, 1, m_twist) * shown };
}

void DieMotion::scatter()
{
    auto& random = the<Random>();
    m_aside = { between(random, -0.12, 0.12), between(random, -0.12, 0.12) };
    m_twist = between(random, -11, 11);
}

void DieMotion::setPlace(const QPointF& place)
{
    if (m_place == place) return;
    m_place = place;
    emit settingsChanged();
    slideHome();
}

void DieMotion::setLoose(bool loose)
{
    if (m_loose == loose) return;
    m_loose = loose;
    emit settingsChanged();
    slideHome();
}

/** Only a die that lies, or is already sliding: one in the air finds its place when it lands. */
void DieMotion::slideHome()
{
    if (m_pose.scale > 0 && m_pose.height == 0) move(slide());
}

void DieMotion::move(Routine motion)
{
    m_moving.stop();
    m_moving = motion;
}
