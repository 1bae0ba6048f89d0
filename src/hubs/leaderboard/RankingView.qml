import QtQuick
import Brisundal.Kit
import Brisundal.Leaderboard

/**
 * Shows a RankingList. The player's own row never leaves the view: it stays at the edge beyond which its place is.
 *
 *     RankingView { list: dialog.list; delegate: LeaderboardItem { }; footer: BannerAd { } }
 *
 * There are only as many rows as fit, and one that leaves at one end comes back as another at the other. So a delegate
 * keeps nothing of its own; it has the properties `record` and `rank`.
 */
Flickable {
    id: view

    required property RankingList list
    property Component delegate
    property real rowHeight: 164 ///< with the room between two
    property alias footer: footer.data
    property string emptyText
    property string emptyPicture
    property bool waiting: false
    property bool pinTopThree: false ///< they stay at the upper edge
    property color shelfColor: Theme.bar.edge ///< behind the rows that stay at an edge

    readonly property int count: list.count
    readonly property int inset: 20
    readonly property int poolSize: Math.ceil(Math.max(0, height) / rowHeight) + 3
    readonly property int pinned: pinTopThree && !list.locked ? Math.min(3, count) : 0
    property int first: 0 ///< the first row that is made
    property int filling: 0 ///< changes with every new content, for the bindings that ask the list

    /** Hides the rows that pass beneath those at an edge. */
    component Shelf: Rectangle {
        property bool shown
        z: 0.5
        width: parent.width
        opacity: shown ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.blink } }
    }

    function follow() { contentY = list.scroll * rowHeight }
    function findFirst() { first = Math.max(0, Math.min(list.placeAt(contentY / rowHeight) - 1, count - poolSize)) }

    objectName: "ranking"
    clip: true
    interactive: !list.locked
    contentHeight: footer.y + footer.height + inset / 2
    flickableDirection: Flickable.VerticalFlick
    maximumFlickVelocity: 7000
    flickDeceleration: 3500
    onContentYChanged: findFirst()
    onPoolSizeChanged: findFirst()
    Component.onCompleted: follow()

    Binding { target: view.list; property: "viewLength"; value: (view.height - view.inset) / view.rowHeight }
    Connections {
        target: view.list
        function onScrolled() { if (view.list.locked) view.follow() }
        function onFilled() {
            if (!view.list.stays) {
                view.cancelFlick()
                view.follow()
            }
            view.findFirst()
            ++view.filling
            ownFollower.immediate()
        }
        function onMoved() { if (view.list.gained > 0 && view.list.ownPlace - view.list.own < 12) Sound.playProgressHit() }
        function onSettled() { if (view.list.gained > 0) cheer.restart() }
    }

    Repeater {
        model: Math.min(view.poolSize, view.count)

        Loader {
            id: slot
            required property int index
            readonly property int row: index + view.poolSize * Math.ceil((view.first - index) / view.poolSize)
            readonly property int place: (view.filling, view.list.placeOf(row, view.list.ownPlace))
            readonly property int filling: view.filling
            readonly property var record: (filling, view.list.record(row))

            function jump() {
                follower.target = view.list.topOf(view.list.placeOf(row, view.list.ownPlace)) * view.rowHeight
                follower.immediate()
            }

            x: view.inset
            y: view.inset + follower.position
            width: view.width - 2 * view.inset
            height: view.rowHeight - view.inset
            visible: row !== view.list.own && row < view.count
            sourceComponent: view.delegate
            onPlaceChanged: follower.target = view.list.topOf(place) * view.rowHeight
            onRowChanged: jump()
            onFillingChanged: jump()
            onRecordChanged: if (item && record) item.record = record
            onLoaded: {
                if (record) item.record = record
                item.rank = Qt.binding(() => (slot.filling, view.list.rankAt(slot.place)))
                jump()
            }

            Follower { id: follower }
        }
    }
    Repeater { // the gaps stay where they are
        model: Math.min(view.poolSize, view.count)

        Row {
            required property int index
            readonly property int place: index + view.poolSize * Math.ceil((view.first - index) / view.poolSize)
            visible: (view.filling, view.list.followsGap(place))
            x: (view.width - width) / 2
            y: visible ? (view.filling, view.list.topOf(place) - 0.24) * view.rowHeight + view.inset / 2 : 0
            z: -1
            spacing: 18
            Repeater {
                model: 3
                Rectangle { width: 16; height: 16; radius: 8; color: Theme.textSoft }
            }
        }
    }
    Shelf {
        readonly property int rows: Math.max(view.pinned, own.heldDown ? own.topSlot + 1 : 0)
        color: view.shelfColor
        shown: rows > 0 && view.contentY > 0
        y: view.contentY
        height: rows * view.rowHeight + view.inset
    }
    Shelf { color: view.shelfColor; shown: own.heldUp; y: view.contentY + view.height - height; height: view.rowHeight + view.inset }
    Repeater {
        model: view.pinned

        Loader {
            required property int index
            readonly property var record: (view.filling, view.list.record(index))
            visible: view.contentY > 0 && index !== view.list.own
            x: view.inset
            y: view.inset + view.contentY + index * view.rowHeight
            z: 0.5
            width: view.width - 2 * view.inset
            height: view.rowHeight - view.inset
            sourceComponent: view.delegate
            onRecordChanged: if (item && record) item.record = record
            onLoaded: {
                if (record) item.record = record
                item.rank = Qt.binding(() => (view.filling, view.list.rankAt(index)))
            }
        }
    }
    Loader {
        id: own
        readonly property int topSlot: Math.max(0, Math.min(view.list.own, view.pinned))
        readonly property real highest: view.contentY + topSlot * view.rowHeight
        readonly property real lowest: view.contentY + view.height - view.rowHeight - view.inset
        readonly property bool heldDown: active && ownFollower.position < highest - 1
        readonly property bool heldUp: active && ownFollower.position > lowest + 1
        readonly property var record: (view.filling, view.list.record(view.list.own))
        readonly property bool moving: view.list.locked && view.list.ownPlace !== view.list.own

        objectName: "own row"
        active: view.list.own >= 0
        x: view.inset
        y: view.inset + Math.max(highest, Math.min(ownFollower.position, lowest))
        z: 1
        width: view.width - 2 * view.inset
        height: view.rowHeight - view.inset
        scale: moving ? 1.03 : 1
        sourceComponent: view.delegate
        onRecordChanged: if (item && record) item.record = record
        onLoaded: {
            if (record) item.record = record
            item.rank = Qt.binding(() => view.list.ownRank)
        }
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }

        Follower { id: ownFollower; target: (view.filling, view.list.topOf(view.list.ownPlace)) * view.rowHeight }
        RankChange { gained: view.list.gained; visible: own.active && gained !== 0; z: 1; anchors { left: parent.left; leftMargin: 4 } y: -22 }
        SequentialAnimation {
            id: cheer
            ScriptAction { script: Sound.play("Star") }
            NumberAnimation { target: own.item; property: "scale"; to: 1.04; duration: 120; easing.type: Easing.OutQuad }
            NumberAnimation { target: own.item; property: "scale"; to: 1; duration: Theme.calm; easing.type: Easing.OutBounce }
        }
    }
    Column {
        id: footer
        x: view.inset
        y: view.list.length * view.rowHeight + view.inset
        width: view.width - 2 * view.inset
    }
    ListSigns { view: view }
}
