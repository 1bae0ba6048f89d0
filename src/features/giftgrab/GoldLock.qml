import QtQuick
import Brisundal.Chests
import Brisundal.Kit

/** Chains and a padlock that slam shut over the golden boxes, and burst when their round is bought. */
Item {
    id: lock

    property bool locked
    property real shut: locked ? 1 : 0

    onLockedChanged: if (!locked) sparks.burst()
    Behavior on shut { NumberAnimation { duration: 800; easing.type: lock.shut < 0.5 ? Easing.OutBounce : Easing.InBack } }

    Item {
        anchors.fill: parent
        visible: lock.shut > 0
        opacity: lock.shut
        scale: 2 - lock.shut
        Picture { anchors.centerIn: parent; name: "grab_chains"; size: 940 }
        Picture { anchors.centerIn: parent; name: "lock"; size: 340; rotation: 40 * (1 - lock.shut) }
    }
    Sparks { id: sparks; anchors.centerIn: parent }
}
