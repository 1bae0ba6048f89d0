#pragma once

#include "engine/component.h"

#include <QPointF>
#include <QQuaternion>
#include <QVector3D>

/**
 * How one die moves: it tumbles while its roll is awaited, lands on its face, slides to its place, flies to a category.
 *
 * All of this is only seen: which face it shows, and when it moves, is decided elsewhere. Places are on the canvas, and
 * the die stands on them however high it is. Lying, it shows exactly its face.
 */
class DieMotion : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double size MEMBER m_size NOTIFY settingsChanged)
    Q_PROPERTY(QPointF place READ place WRITE setPlace NOTIFY settingsChanged)
    Q_PROPERTY(bool loose READ isLoose WRITE setLoose NOTIFY settingsChanged)
    Q_PROPERTY(QPointF air MEMBER m_air NOTIFY settingsChanged)

    Q_PROPERTY(QVector3D position READ position NOTIFY moved)
    Q_PROPERTY(QQuaternion rotation READ rotation NOTIFY moved)
    Q_PROPERTY(double edge READ edge NOTIFY moved)
    Q_PROPERTY(double height READ height NOTIFY moved)
    Q_PROPERTY(QVector3D shadow READ shadow NOTIFY moved)

public:
    using Component::Component;

    /** Where it lies. It slides there when that changes. */
    const QPointF& place() const { return m_place; }
    void setPlace(const QPointF& place);
    /** It lies as it fell: a little beside its place and not quite straight. */
    bool isLoose() const { return m_loose; }
    void setLoose(bool loose);

    /** Lies there at once, as if it had always been there. */
    Q_INVOKABLE void lie(int face);
    /** Goes up to its place in the air and turns there until it lands. If there is no die, it comes from `hand`. */
    Q_INVOKABLE void toss(const QPointF& hand);
    Q_INVOKABLE void land(int face, double delay);
    /** Comes from elsewhere and turns to its face on the way; one of several, which follow each other. */
    Q_INVOKABLE void arrive(const QPointF& from, int face, int order);
    Q_INVOKABLE void fly(const QPointF& target, double delay);
    Q_INVOKABLE void vanish(double delay);

    // In a scene whose y axis points up
    QVector3D position() const;
    QQuaternion rotation() const;
    double edge() const { return m_pose.scale * m_size; } ///< 0: there is no die
    double height() const { return m_pose.height; } ///< above the table, in edges
    QVector3D shadow() const;

signals:
    void settingsChanged();
    void moved();

private:
    struct Pose {
        QPointF ground;
        double height = 0;
        double scale = 0;
        QQuaternion rotation;
    };

    Pose lying() const;
    void scatter();
    void slideHome();
#ifndef Q_MOC_RUN
    Routine tumble();
    Routine settle(double delay);
    Routine slide();
    Routine arriving(QPointF from, int order);
    Routine flight(QPointF target, double delay);
    Routine shrink(double delay);
    void move(Routine motion);

    Routine m_moving;
    Routine m_landing; ///< takes over from the tumbling when it is time
#endif
    double m_size = 100;
    QPointF m_place, m_air;
    bool m_loose = false;
    QPointF m_aside; ///< how it fell, in edges
    float m_twist = 0;
    int m_face = 1;
    Pose m_pose;
};
