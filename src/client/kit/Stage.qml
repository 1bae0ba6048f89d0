import QtQuick
import Brisundal.Engine
import Brisundal.Data
import Brisundal.Kit

/**
 * What surrounds every scene: the background, the direction of reading, the dialogs above it and the back key.
 * Whatever its own size, a scene is 1080 units wide and has the shape of a phone, from 16:9 to 23:9.
 */
FocusScope {
    id: stage

    default property alias scene: place.data
    property bool curtain: true ///< scenes change here
    property url background ///< the scene's own; one that doesn't load leaves that of all scenes

    /** Nobody else wants the back key. */
    signal back

    function isBackKey(event): bool { return event.key === Qt.Key_Escape || event.key === Qt.Key_Back }

    component Background: Image {
        anchors.fill: parent
        sourceSize.width: 1080 * Screen.devicePixelRatio
        fillMode: Image.PreserveAspectCrop
        smooth: Math.abs(screen.scale - 1) > 0.001 || paintedWidth > width // or else it has a pixel for each of the screen's: a third cheaper
    }

    focus: true
    LayoutMirroring.enabled: Texts.rightToLeft
    LayoutMirroring.childrenInherit: true
    Keys.onPressed: (event) => event.accepted = isBackKey(event)
    Keys.onReleased: (event) => {
        event.accepted = isBackKey(event)
        if (event.accepted && !event.isAutoRepeat && !InputBlocker.blocked && !Dialogs.back()) stage.back()
    }

    Item {
        id: screen

        property bool seen: false // the first frame waits for nothing but the curtain

        // A scene has no corner to spare, so the note that the connection is being restored presses it a little flatter.
        // If it shrank in width, too, the background would frame a scene that covers it
        readonly property real contentScale: 1 - (indicators.item?.noteHeight ?? 0) / Math.max(1, height)
        readonly property size window: Qt.size(stage.width / scale, stage.height / scale)

        anchors { centerIn: parent; alignWhenCentered: false }
        width: 1080
        height: Math.min(2800, stage.height / scale)
        scale: Math.max(0.01, Math.min(stage.width / 1080, stage.height / 1920))

        Binding { target: LayerSize; property: "scale"; value: Qt.size(screen.scale, screen.scale * screen.contentScale) }

        Loader { // on a tablet the background goes on beside the screen, in its shadow
            anchors.centerIn: parent
            width: screen.window.width
            height: screen.window.height
            active: screen.seen && width > screen.width + 1
            sourceComponent: Background {
                source: shared.visible ? shared.source : own.source
                Repeater {
                    model: [0, 1]
                    Rectangle {
                        required property int modelData
                        x: modelData * (parent.width - width)
                        width: (parent.width - screen.width) / 2
                        height: parent.height
                        gradient: Gradient {
                            orientation: Gradient.Horizontal
                            GradientStop { position: 1 - modelData; color: "#b00e0a2e" }
                            GradientStop { position: modelData; color: "#500e0a2e" }
                        }
                    }
                }
            }
        }
        Item { // shows nothing beside the screen, in a window of another shape
            anchors.fill: parent
            clip: screen.width * screen.scale < stage.width - 1 || screen.height * screen.scale < stage.height - 1

            Background {
                id: shared
                visible: own.status !== Image.Ready
                source: screen.seen || !stage.curtain ? "qrc:/assets/pictures/background.jpg" : ""
                asynchronous: true
            }
            Background {
                id: own
                objectName: "own background"
                source: stage.background
            }
            Item {
                id: place
                objectName: "layer"
                anchors.fill: parent
                transform: Scale { yScale: screen.contentScale }
            }
        }
        DialogLayer {
            anchors.fill: parent
            contentScale: screen.contentScale
            window: screen.window
        }
        Repeater { // what lies over scenes and dialogs alike
            model: screen.seen ? ViewSlots.at("Stage/Above") : []
            Loader {
                required property var modelData
                anchors.fill: parent
                source: modelData.view
            }
        }
        MouseArea { // takes every touch; disabling the scene instead would turn all its buttons grey
            anchors.fill: parent
            enabled: InputBlocker.blocked
        }
        Curtain { // also over what is beside the screen
            anchors.centerIn: parent
            width: screen.window.width
            height: screen.window.height
            closed: stage.curtain && Loading.faded
        }
        Loader {
            id: indicators
            anchors.fill: parent
            active: screen.seen
            source: "Indicators.qml"
            onLoaded: item.window = Qt.binding(() => screen.window)
        }
        Connections {
            target: stage.Window.window
            enabled: !screen.seen
            function onFrameSwapped() { screen.seen = true }
        }
    }
}
