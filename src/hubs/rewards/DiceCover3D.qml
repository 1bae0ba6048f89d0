import QtQuick

/**
 * A die in a cover, alive: it spins in, and turns over now and then to show its other faces.
 *
 *     DiceCover3D { cover: 4; size: 300 }
 *
 * Any view may name it: Qt Quick 3D, which is slow to load, is asked for only while one is visible.
 */
Loader {
    id: view

    property int cover ///< 0: the plain dice
    property int size: 200

    width: size
    height: size
    active: visible
    source: Qt.resolvedUrl("CoverStage.qml")
    onLoaded: item.cover = Qt.binding(() => view.cover)
}
