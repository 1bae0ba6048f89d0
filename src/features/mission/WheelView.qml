import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Mission
import Brisundal.Rewards

/** The mission's wheel, in one of three frames. */
DialogFrame {
    id: view

    readonly property WheelOfFortune wheel: dialog as WheelOfFortune

    title: Texts.of("wheel_title")
    closeButton: wheel.state === WheelOfFortune.Preview

    Item { width: 1; height: 1 } // room for the pointer
    PrizeWheel {
        objectName: "wheel"
        width: parent.width
        model: view.wheel.prizes
        spin: view.wheel.spin
        lightRun: [2, 3, 6][view.wheel.wheelID - 1] ?? 2
        ground: [Theme.reward, Theme.go, Theme.stop][view.wheel.wheelID - 1] ?? Theme.reward
        delegate: ResourceItem { card: parent.prize; size: 130; amountPrefix: "+"; textSize: Theme.small }
    }
    GameButton {
        objectName: view.wheel.state === WheelOfFortune.Preview ? "spin" : "collect"
        width: parent.width
        enabled: view.wheel.state <= WheelOfFortune.Ready
        text: Texts.of("wheel_spin")
        ground: view.wheel.state === WheelOfFortune.Ready ? Theme.go : Theme.disabled
        onClicked: view.wheel.onStopClicked()
    }
}
