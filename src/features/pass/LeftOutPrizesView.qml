import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pass

/** What the last season still owes the player. */
DialogFrame {
    id: view
    objectName: "leftOutPrizes"

    title: Texts.of("battle_pass_left_out_title")
    bodyWidth: 960
    ground: PassGround { }

    Picture {
        name: "pass_emblem"
        size: 300
        anchors.horizontalCenter: parent.horizontalCenter
        Rays { z: -1; anchors.centerIn: parent; size: 480 }
    }
    GameText { width: parent.width; text: Texts.of("battle_pass_left_out"); fontSizeMode: Text.FixedSize }
    PassPrizeGrid { width: parent.width; cards: view.dialog.cards }
    GameButton {
        objectName: "claim"
        width: parent.width
        ground: Theme.reward
        text: Texts.of("battle_pass_claim_all")
        onClicked: view.dialog.claim()
    }
}
