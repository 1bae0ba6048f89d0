import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The price of one game more than the limit. */
DialogFrame {
    id: view
    objectName: "gameLimit"

    property bool adReady: dialog.adReady

    title: Texts.of("max_online_game_dialog_header")
    closeButton: true

    Picture {
        anchors.horizontalCenter: parent.horizontalCenter
        name: "duel"
        size: 420
        Rays { z: -1; size: 640; anchors.centerIn: parent }
    }
    GameText {
        width: parent.width
        text: Texts.of("max_online_game_dialog_msg", view.dialog.limit, view.dialog.cost)
        fontSizeMode: Text.FixedSize
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.gap

        PriceButton {
            objectName: "payWithAd"
            visible: view.adReady
            currency: "ad"
            onClicked: view.dialog.watchAd()
        }
        PriceButton {
            objectName: "payWithGems"
            width: 480
            text: Texts.of("max_online_game_dialog_btn_txt")
            price: view.dialog.cost
            onClicked: view.dialog.onClick()
        }
    }
}
