import QtQuick
import Brisundal.Content
import Brisundal.Kit
import Brisundal.Stickers

/** One line of a chat, see `ChatLines`. The player's own stand at the end of the line; each text runs its own way. */
Item {
    id: bubble

    required property var line
    readonly property bool isText: line.kind === "text"
    readonly property bool isNotice: line.kind === "notice"
    readonly property bool isAboutSomebody: isNotice && line.senderId > 0
    readonly property bool hasCard: !!line.card
    readonly property bool atRight: line.own !== LayoutMirroring.enabled
    readonly property real indent: hasCard ? Theme.touch + 12 : 8
    readonly property Ground ground: line.own ? Theme.neutral : Theme.paper

    signal cardClicked
    signal held ///< somebody else's, for a second

    function pop() { popping.restart() }

    /** As wide as what it says, up to the room there is. A text's own natural width changes a little with its width. */
    component Words: GameText {
        id: words
        property real room
        width: Math.max(86, Math.min(Math.ceil(unbroken.implicitWidth), room))
        fontSizeMode: Text.FixedSize
        wrapMode: Text.Wrap
        GameText { id: unbroken; visible: false; text: words.text; font: words.font; fontSizeMode: Text.FixedSize; wrapMode: Text.NoWrap }
    }

    height: isNotice ? Math.max(notice.height + Theme.gap, isAboutSomebody ? Theme.touch : 0) : Math.max(foot.y + foot.height, hasCard ? Theme.touch : 0)

    Loader {
        active: bubble.hasCard
        anchors.left: parent.left
        sourceComponent: Tappable {
            objectName: "sender"
            width: Theme.touch
            height: Theme.touch
            onClicked: { Sound.play("Click"); bubble.cardClicked() }
            UserProfileItem { card: bubble.line.card; size: 112; named: false; anchors.centerIn: parent }
        }
    }
    GameText {
        id: name
        visible: bubble.hasCard
        anchors { fill: parent; leftMargin: bubble.indent + 12; bottomMargin: parent.height - 54 }
        horizontalAlignment: Text.AlignLeft
        readonly property string sender: bubble.line.card?.name ?? ""
        text: bubble.line.role ? "\u2068" + sender + "\u2069 – " + bubble.line.role : sender // the name first, in any letters
        color: bubble.line.card?.premium ? Theme.premium : Theme.textSoft
        font.pixelSize: Theme.small
        wrapMode: Text.NoWrap
        elide: Text.ElideRight
    }
    Item {
        id: body
        visible: !bubble.isNotice
        x: bubble.atRight ? parent.width - width - bubble.indent : bubble.indent
        y: bubble.hasCard ? 56 : bubble.line.opensRun ? 12 : 0
        width: bubble.isText ? words.width + 64 : 320
        height: bubble.isText ? words.height + 36 : 320
        scale: finger.pressed ? 0.96 : 1
        opacity: bubble.line.mark === "pending" ? 0.7 : 1
        transform: Scale { id: swell; origin { x: bubble.atRight ? body.width : 0; y: body.height } }

        Behavior on scale { NumberAnimation { duration: Theme.quick } }

        Rectangle { // the first of a run points at who speaks
            visible: bubble.isText && bubble.line.opensRun
            x: bubble.atRight ? parent.width - width : 0
            width: 48
            height: 48
            radius: 8
            color: bubble.ground.high
        }
        Rectangle { visible: bubble.isText; anchors.fill: parent; radius: Theme.radius; color: bubble.ground.high }
        Words {
            id: words
            LayoutMirroring.enabled: false
            x: 32
            y: 18
            room: bubble.width - bubble.indent - 200
            text: bubble.isText ? bubble.line.text : ""
            color: bubble.ground.text
            font.weight: Font.Medium
            horizontalAlignment: undefined
        }
        Loader {
            active: bubble.line.kind === "sticker"
            sourceComponent: StickerItem { objectName: "sentSticker"; pack: bubble.line.pack; index: bubble.line.number; size: 320 }
        }
        Loader {
            active: bubble.line.kind === "master"
            anchors.fill: parent
            sourceComponent: MasterPicture { objectName: "sentMaster"; number: bubble.line.number }
        }
        MouseArea { id: finger; anchors.fill: parent; enabled: bubble.hasCard }
    }
    Loader {
        id: buttons
        active: !!bubble.line.place
        x: bubble.atRight ? parent.width - width - bubble.indent - 6 : bubble.indent + 6
        y: body.y + body.height + 16
        sourceComponent: Slot { place: bubble.line.place; given: ({ bubble }) }
    }
    Row {
        id: foot
        visible: !bubble.isNotice
        x: bubble.atRight ? parent.width - width - bubble.indent - 16 : bubble.indent + 16
        y: buttons.active ? buttons.y + Theme.touch + 6 : body.y + body.height
        height: 48
        spacing: 8

        GameText { text: bubble.line.age; color: Theme.textSoft; font { pixelSize: Theme.tiny; weight: Font.Medium } fontSizeMode: Text.FixedSize; wrapMode: Text.NoWrap }
        Picture {
            id: mark
            objectName: bubble.line.mark
            visible: mark.name // a bare `name` is the one above
            name: ({ pending: "clock", delivered: "check" })[bubble.line.mark] ?? ""
            size: 36
            y: 6
        }
    }
    Loader {
        active: bubble.isAboutSomebody
        anchors.centerIn: parent
        sourceComponent: Tappable { width: notice.width; height: bubble.height; onClicked: bubble.cardClicked() }
    }
    Rectangle {
        id: notice
        visible: bubble.isNotice
        anchors.centerIn: parent
        width: told.width + 2 * Theme.margin
        height: told.height + Theme.gap
        radius: 40
        color: bubble.line.good === undefined ? Qt.alpha(Theme.shade, 0.55) : bubble.line.good ? "#00d48c" : "#8099f6"
        Words {
            id: told
            anchors.centerIn: parent
            room: bubble.width - 200
            text: bubble.isNotice ? bubble.line.text : ""
            color: bubble.line.good === undefined ? Theme.highlight : Theme.outline
            font.pixelSize: Theme.small
        }
    }

    SequentialAnimation {
        running: finger.pressed
        PauseAnimation { duration: 1000 }
        ScriptAction { script: bubble.held() }
    }
    ParallelAnimation {
        id: popping
        NumberAnimation { target: swell; property: "xScale"; from: 0.75; to: 1; duration: 250; easing.type: Easing.OutBack }
        NumberAnimation { target: swell; property: "yScale"; from: 0.25; to: 1; duration: 250; easing.type: Easing.OutBack }
    }
}
