import QtQuick

/** Tells whether a finger is down anywhere on its parent. It lies on top: a pressed button keeps what is below from knowing. */
Item {
    readonly property alias touched: finger.active

    anchors.fill: parent
    z: 1001
    PointHandler { id: finger }
}
