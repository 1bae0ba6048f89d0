#pragma once

#include <QQuaternion>
#include <QQuick3DGeometry>
#include <QQuick3DTextureData>

/**
 * The shape of a die: a cube of size 1 with round edges. Its skin is a picture of six faces in three columns and two rows,
 * one to three below and four to six above. Opposite faces add up to seven.
 */
class DieGeometry : public QQuick3DGeometry {
    Q_OBJECT
    QML_ELEMENT

public:
    DieGeometry();

    /** The rotation in which a face, 1 to 6, looks at the player. */
    static QQuaternion showing(int face);
};

/** The soft shadow of a die, a picture to be laid on the table below it. */
class DieShadow : public QQuick3DTextureData {
    Q_OBJECT
    QML_ELEMENT

public:
    DieShadow();
};
