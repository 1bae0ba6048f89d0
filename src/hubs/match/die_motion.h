#pragma once

#include "engine/component.h"

#include <QPointF>
#include <QQuaternion>
#include <QVector3D>

/**
 * How one die moves: it tumbles while its roll is awaited, lands on its face, slides to its place, flies to a category.
 *
 *     DieMotion { face: die.rolling ? DieMotion.Rolling : die.value; place: tray.place(index, die.saved) }
 *
 * All of this is only seen: what it shows, and when, is decided elsewhere. Places are on the canvas, and the die stands on
 * them however high it is. Lying, it shows exactly its face.
 */
class DieMotion : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int face MEMBER m_face NOTIFY settingsChanged)
    Q_PROPERTY(int number MEMBER m_number NOTIFY settingsChanged)
    Q_PROPERTY(double size MEMBER m_size NOTIFY settingsChanged)
    Q_PROPERTY(QPointF place MEMBER m_place NOTIFY settingsChanged)
    Q_PROPERTY(bool loose MEMBER m_loose NOTIFY settingsChanged)
    Q_PROPERTY(QPointF hand MEMBER m_hand NOTIFY settingsChanged)
    Q_PROPERTY(QPointF air MEMBER m_air NOTIFY settingsChanged)

    Q_PROPERTY(QPointF position READ position NOTIFY moved)
    Q_PROPERTY(QQuaternion rotation READ rotation NOTIFY moved)
    Q_PROPERTY(double edge READ edge NOTIFY moved)
    Q_PROPERTY(double height READ height NOTIFY moved)
    Q_PROPERTY(QPointF shadow READ shadow NOTIFY moved)

public:
    using Component::Component;

    enum Face { Rolling = -1, None = 0 }; // or 1 to 6
    Q_ENUM(Face)

    /** Comes from elsewhere to its place, turning to a face on the way. */
    Q_INVOKABLE void arrive(int face, const QPointF& from);
    /** Leaves the table and is gone at the target. */
    Q_INVOKABLE void fly(const QPointF& target);

    QPointF position() const;
    QQuaternion rotation() const; ///< in a space whose y axis points up
    double edge() const { return m_pose.scale * m_size; } ///< 0: there is no die
    double height() const { return m_pose.height; } ///< above the table, in edges
    QPointF shadow() const;

signals:
    void settingsChanged();
    void moved();

protected:
    void update(double delta) override;

private:
    struct Pose {
        QPointF ground;
        double height = 0;
        double scale = 0;
        QQuaternion rotation;
    };

    void changeFace(int before);
    Pose rest();
    void scatter();
    void slide();
    void land();
    void vanish();
    void show(const Pose& pose);
    Routine tumble();
    void move(const Routine& motion);
    void move(double duration, const std::function<Pose(double age)>& poseAt);

    Routine m_moving;
    int m_face = None;
    int m_number = 0; ///< dice that fly together follow each other
    double m_size = 100;
    QPointF m_place;
    bool m_loose = false; ///< it lies as it fell: a little beside its place and not quite straight
    QPointF m_hand; ///< where it comes from when it is rolled and isn't on the table
    QPointF m_air; ///< where it tumbles

    int m_shownFace = None;
    Pose m_pose;
    std::optional<std::pair<QPointF, bool>> m_seat; ///< where and how loosely it lies, if it does
    bool m_leaving = false; ///< on its way to a category
    QVector3D m_axis; ///< about which it tumbles
    QPointF m_aside; ///< how it fell, in edges
    double m_twist = 0; ///< in degrees
};
