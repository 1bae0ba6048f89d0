import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pass
import Brisundal.Rewards

/** The lucky wheel, and when it turns again. */
DialogFrame {
    id: view
    objectName: "wheelPanel"

    readonly property LuckyWheelPanel wheel: dialog as LuckyWheelPanel
    readonly property bool won: wheel.state === LuckyWheelPanel.Won

    title: Texts.of("lucky_wheel")
    closeButton: wheel.state <= LuckyWheelPanel.Ready
    bodyWidth: 960
    ground: PassGround { }
    onWonChanged: if (won) Sound.play("BonusStar")

    Item { width: 1; height: 1 } // room for the pointer
    PrizeWheel {
        width: parent.width
        model: view.wheel.prizes
        spin: view.wheel.spin
        delegate: ResourceItem { card: parent.prize; size: 110; textSize: Theme.small; labelled: !card.picture.startsWith("chest") } // its name is wider than a slot
    }
    Item {
        width: parent.width
        height: 64
        CountDownLabel {
            objectName: "nextSpin"
            visible: view.wheel.state === LuckyWheelPanel.Waiting
            anchors.centerIn: parent
            targetTime: view.wheel.nextSpin
            label: "lucky_wheel_next"
        }
        GameText {
            visible: view.wheel.state === LuckyWheelPanel.Ready
            anchors.fill: parent
            text: Texts.of("lucky_wheel_ready")
            color: PassSkin.goldenTextColor
        }
    }
    GameButton {
        objectName: view.won ? "claim" : "spin"
        width: parent.width
        enabled: view.won || view.wheel.state === LuckyWheelPanel.Ready
        awaited: true
        text: Texts.of(view.won ? "spin_wheel_claim" : "spin_wheel")
        ground: view.won ? Theme.reward : Theme.go
        onClicked: view.wheel.onClickSpin()
    }
}
