import QtQuick
import Brisundal.Kit

/** A player's avatar in its frame, or the picture that stands in its place. The premium battle pass gilds the frame. */
Item {
    id: portrait

    property var card ///< a PlayerCard

    Plate {
        anchors.fill: parent
        ground: portrait.card.premium ? Theme.reward : Theme.neutral
        radius: width * 0.26
        depth: width * 0.05
    }
    Avatar {
        layers: portrait.card.layers
        anchors { fill: parent; margins: portrait.width * 0.06; bottomMargin: portrait.width * 0.1 }
    }
    Loader {
        source: portrait.card.view || ""
        anchors { fill: parent; margins: portrait.width * 0.06; bottomMargin: portrait.width * 0.1 }
        onLoaded: item.number = Qt.binding(() => portrait.card.number < 0 ? "" : portrait.card.number) // for a moment before it goes
    }
    Picture {
        visible: name
        name: portrait.card.picture
        size: portrait.width * 0.68
        anchors { centerIn: parent; verticalCenterOffset: -portrait.width * 0.025 }
    }
}
