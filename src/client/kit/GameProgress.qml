import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** How far something is: a bar that fills in the direction of reading and glides to each new value. */
RoundedBox {
    id: bar

    property real value
    property real total: 1
    property string text: Texts.outOf(value, total) ///< may be empty
    property string picture ///< what is counted; it sits on the bar's beginning
    property Ground ground: Theme.go
    property bool glides: true ///< not when the value runs by itself, as a Convertor's does

    property real ratio: total > 0 ? Math.max(0, Math.min(1, value / total)) : 0

    /** Where the filling ends at a ratio: for marks along the bar. */
    function endAt(ratio: real): real { return height + (width - height) * ratio }

    implicitWidth: 600
    implicitHeight: 60 // its text needs 48
    radius: height / 2
    color: Theme.outline
    border { width: 3; color: Theme.bar.rim }
    Behavior on ratio { enabled: bar.glides; NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }

    Rectangle {
        visible: bar.ratio > 0
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: 6 }
        width: height + (parent.width - 12 - height) * bar.ratio
        radius: height / 2
        gradient: Gradient {
            GradientStop { position: 0; color: bar.ground.high }
            GradientStop { position: 0.5; color: bar.ground.low }
            GradientStop { position: 1; color: bar.ground.edge }
        }
    }
    GameText {
        anchors.fill: parent
        text: bar.text
        font.pixelSize: Math.max(Theme.tiny, bar.height * 0.66)
        fontSizeMode: Text.HorizontalFit
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
    }
    Picture {
        visible: name
        name: bar.picture
        size: bar.height * 1.6
        anchors { horizontalCenter: parent.left; horizontalCenterOffset: bar.radius / 2; verticalCenter: parent.verticalCenter }
    }
}
