import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The steps of an explanation, with their pictures on alternate sides. */
DialogFrame {
    id: view

    objectName: "explanation"
    title: Texts.of(dialog.title)
    bodyWidth: 980

    Column {
        width: parent.width
        spacing: Theme.gap + 8

        Repeater {
            model: view.dialog.sections.length

            Plate {
                id: step

                required property int index
                readonly property var section: view.dialog.sections[index]
                readonly property bool pictureLeads: (index % 2 === 0) !== Texts.rightToLeft

                width: parent.width
                height: 236
                depth: 8
                opacity: index < view.dialog.revealed ? 1 : 0
                scale: 0.9 + 0.1 * opacity

                Behavior on opacity { NumberAnimation { duration: step.section.duration * 1000 } }

                Picture {
                    name: step.section.picture
                    size: 210
                    x: step.pictureLeads ? 20 : parent.width - width - 20
                    y: 8
                }

                GameText {
                    x: step.pictureLeads ? 246 : 32
                    y: 12
                    width: parent.width - 278
                    height: parent.height - 32
                    text: Texts.of(step.section.text)
                    font.pixelSize: 42
                }
            }
        }
    }

    GameButton {
        objectName: "ok"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 440
        text: Texts.of("ok")
        ground: Theme.go
        enabled: view.dialog.closable
        awaited: true
        opacity: view.dialog.revealed > view.dialog.sections.length ? 1 : 0
        onClicked: view.dialog.dismiss()

        Behavior on opacity { NumberAnimation { duration: 300 } }
    }
}
