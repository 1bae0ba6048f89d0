import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Piggy

/** The piggy bank: how much is in it, and what it costs to break it. */
DialogFrame {
    id: view
    objectName: "piggyBank"

    property var piggy: PiggyService
    property int price: dialog.price
    property bool explaining: false
    readonly property bool over: piggy.state === PiggyService.Rest || piggy.state === PiggyService.Filled_And_Rest

    title: Texts.of(["piggy", "full_piggy_break", "finished", "last_chance"][piggy.state])
    closeButton: piggy.state !== PiggyService.Filled_And_Rest
    ground: PiggyLook { id: look; piggy: view.piggy }
    showSound: "LoadingIn"
    hideSound: "LoadingOut"

    PiggySteps { visible: view.explaining; width: parent.width; onUnderstood: view.explaining = false }
    Column {
        visible: !view.explaining
        width: parent.width
        spacing: 30

        Item {
            width: parent.width
            height: 600

            Rays { visible: view.piggy.full; size: 760; opacity: 0.8; anchors.centerIn: pig }
            PiggyPicture { id: pig; look: look; size: 560; y: -20; anchors.horizontalCenter: parent.horizontalCenter }
            Plate {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                width: amount.width + 80
                height: 124
                radius: 62
                ground: Theme.bar
                Row {
                    id: amount
                    anchors { centerIn: parent; verticalCenterOffset: -6 }
                    spacing: 12
                    Picture { name: "gem"; size: 92 }
                    GameText { height: 92; text: Texts.number(view.piggy.gems); color: Theme.highlight; font.pixelSize: 68; fontSizeMode: Text.FixedSize; wrapMode: Text.NoWrap }
                }
            }
            IconButton {
                objectName: "info"
                visible: !view.over
                anchors.left: parent.left
                picture: "info"
                onClicked: view.explaining = true
            }
        }
        PiggyGauge { width: parent.width; piggy: view.piggy }
        GameText {
            width: parent.width
            height: 130
            text: Texts.of(view.over ? "piggy_time_out" : view.piggy.full ? "piggy_full_description" : "piggy_description")
        }
        CountDownLabel { visible: !view.over && !isNaN(targetTime); targetTime: view.piggy.finishTime; label: "to_end"; anchors.horizontalCenter: parent.horizontalCenter }
        PriceButton {
            objectName: "buy"
            visible: view.piggy.state !== PiggyService.Rest && view.price >= 0
            anchors.horizontalCenter: parent.horizontalCenter
            width: 700
            height: 170
            ground: view.piggy.gems >= view.piggy.minValue ? Theme.go : Theme.disabled
            currency: "money"
            price: view.price
            onClicked: view.dialog.onClickedBuy()
        }
        GameButton {
            objectName: "release"
            weighty: true
            visible: view.over
            anchors.horizontalCenter: parent.horizontalCenter
            width: 700
            ground: Theme.stop
            textSize: Theme.normal
            text: Texts.of("piggy_release")
            onClicked: view.dialog.cancelPreviousPiggy()
        }
    }
}
