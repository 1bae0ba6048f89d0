import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pass

/** Above the tiers: the season's banner, the way to the next tier, and the names of the two tracks. */
Column {
    id: header

    property BattlePassPanel panel

    component Outlined: GameText { style: Text.Outline; styleColor: Theme.outline }

    Item {
        width: parent.width
        height: 340
        clip: true

        Rays { visible: emblem.visible; anchors.centerIn: emblem; size: 900 }
        Picture { id: emblem; visible: banner.status !== Image.Ready; anchors.centerIn: parent; name: "pass_emblem"; size: 310 }
        Image { id: banner; objectName: "seasonBanner"; anchors.fill: parent; source: PassSkin.files.header ?? ""; mirror: Texts.rightToLeft }
        Outlined {
            id: name
            anchors { left: parent.left; leftMargin: Theme.gap }
            y: 36
            width: 350
            height: 190
            text: Texts.of(PassSkin.data.title ?? "battle_pass_season")
            color: PassSkin.goldenTextColor
            font.pixelSize: 68
            lineHeight: 0.75
        }
        CountDownLabel { objectName: "season time"; anchors { horizontalCenter: name.horizontalCenter; top: name.bottom; topMargin: 10 } targetTime: header.panel.endTime }
        GameButton {
            objectName: "goPremium"
            visible: !header.panel.premium
            anchors { right: parent.right; bottom: parent.bottom; margins: Theme.gap }
            width: 330
            horizontalPadding: 20
            ground: Theme.reward
            text: Texts.of("battle_pass_get_premium")
            textSize: Theme.normal
            onClicked: header.panel.showPremiumOffer()
            Shine { }
        }
        Picture { visible: header.panel.premium && !emblem.visible; name: "pass_emblem"; size: 230; y: 90; anchors { right: parent.right; rightMargin: 60 } }
    }
    Rectangle {
        width: parent.width
        height: 140
        color: Theme.bar.low

        Image { anchors.fill: parent; source: PassSkin.files.xpBarBackground ?? "" }
        Item {
            id: way
            objectName: "season progress"
            visible: !header.panel.finished
            anchors { fill: parent; leftMargin: 60; rightMargin: 60 }
            PassFillBar {
                anchors { left: parent.left; right: parent.right; margins: 70; verticalCenter: parent.verticalCenter }
                height: 68
                fraction: header.panel.currency / Math.max(1, header.panel.currencyNeeded)
                Outlined { anchors.fill: parent; text: Texts.outOf(header.panel.currency, header.panel.currencyNeeded) }
            }
            PassCurrency { objectName: "season currency"; size: 112; anchors { left: parent.left; verticalCenter: parent.verticalCenter } }
            TierBadge { number: header.panel.level + 1; passed: true; anchors { right: parent.right; verticalCenter: parent.verticalCenter } }
        }
        Outlined {
            visible: header.panel.finished
            anchors { fill: parent; margins: Theme.gap }
            text: Texts.of("battle_pass_completed")
            color: PassSkin.goldenTextColor
            font.pixelSize: Theme.large
        }
    }
    Row {
        Repeater {
            model: [{ key: "battle_pass_free", ground: Theme.neutral }, { key: "battle_pass_premium", ground: Theme.reward }]
            Rectangle {
                required property var modelData
                width: header.width / 2
                height: 76
                color: modelData.ground.low
                border { width: 4; color: Theme.outline }
                GameText { anchors.fill: parent; text: Texts.of(parent.modelData.key); color: parent.modelData.ground.text }
            }
        }
    }

    Connections {
        target: header.panel
        function onTierReached() { punch.restart(); Sound.play("Star") }
    }
    NumberAnimation { id: punch; target: way; property: "scale"; from: 1.15; to: 1; duration: Theme.quick; easing.type: Easing.OutBack }
}
