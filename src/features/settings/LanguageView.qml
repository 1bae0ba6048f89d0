import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Settings

/** Each language calls itself by its own name. */
DialogFrame {
    id: view

    readonly property ChangeLanguageDialog chooser: dialog as ChangeLanguageDialog

    objectName: "languages"
    title: Texts.of("language")
    closeButton: true
    bodyWidth: 780

    Column {
        width: parent.width
        spacing: 20
        Repeater {
            model: view.chooser.languages
            GameButton {
                required property var modelData
                readonly property bool chosen: modelData.number === view.chooser.selected
                objectName: modelData.name
                width: parent.width
                text: modelData.name
                ground: chosen ? Theme.reward : Theme.neutral
                picture: chosen ? "check" : ""
                onClicked: view.chooser.select(modelData.number)
            }
        }
    }
    GameButton {
        objectName: "ok"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 420
        text: Texts.of("ok")
        ground: Theme.go
        onClicked: view.chooser.onClickApply()
    }
}
