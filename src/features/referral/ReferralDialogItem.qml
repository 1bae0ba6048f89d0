import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** An invited friend on the way to the level from which they count. */
Plate {
    id: row

    required property var invited
    property int levelThreshold
    property bool leaving: false
    readonly property bool claimable: invited.level >= levelThreshold

    signal avatarClicked
    signal collected

    implicitHeight: 200
    ground: Theme.bar
    states: State { when: row.leaving; PropertyChanges { target: row; opacity: 0; scale: 0.6 } }
    transitions: Transition { enabled: row.leaving; NumberAnimation { properties: "opacity,scale"; duration: 600; easing.type: Easing.InBack } }

    Tappable {
        id: avatar
        y: 22
        anchors { left: parent.left; leftMargin: Theme.gap }
        width: Theme.touch
        height: Theme.touch
        onClicked: { Sound.play("Click"); row.avatarClicked() }
        UserProfileItem { card: row.invited.card; size: 132; named: false; anchors.centerIn: parent }
    }
    GameText {
        id: name
        y: 20
        height: 72
        anchors { left: avatar.right; right: collect.left; margins: Theme.gap }
        horizontalAlignment: Text.AlignLeft
        text: row.invited.card.name
        wrapMode: Text.NoWrap
        elide: Text.ElideRight
    }
    GameProgress {
        y: 100
        anchors { left: name.left; right: name.right }
        value: row.claimable ? 1 : row.invited.level / row.levelThreshold
        ground: row.claimable ? Theme.go : Theme.special
        text: row.claimable ? Texts.of("referral_claimable") : Texts.of("referral_invitee_level", row.levelThreshold, row.invited.level)
    }
    GameButton {
        id: collect
        objectName: "collect" + row.invited.id
        y: 22
        anchors { right: parent.right; rightMargin: Theme.gap }
        width: 270
        text: Texts.of("collect")
        textSize: Theme.normal
        ground: row.claimable ? Theme.go : Theme.disabled // it still takes a tap, to say why not
        onClicked: row.collected()
    }
}
