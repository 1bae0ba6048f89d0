import QtQuick
import Brisundal.Board
import Brisundal.Kit

/** A player's piece. It hops from cell to cell, slides along snakes and ladders, and makes room for others. */
Item {
    id: piece

    property int slot
    property var standing ///< one of the players' `pieces`; null for a free slot
    property var players
    property real cellSize
    property bool resting ///< it is the player's turn
    property var middleOf ///< of a cell
    property var along ///< from one cell to another

    property int cell: -1 ///< where it is, or will be
    property int slidesFrom: -1
    property point from
    property point to
    property real way: 1
    readonly property point ground: slidesFrom >= 0 && way < 1 ? along(slidesFrom, cell, way)
        : Qt.point(from.x + (to.x - from.x) * way, from.y + (to.y - from.y) * way)
    readonly property real leap: Math.min(cellSize, 0.4 * Math.hypot(to.x - from.x, to.y - from.y))
    readonly property real lift: slidesFrom >= 0 ? 0 : 4 * way * (1 - way) * leap

    function follow() {
        const wasShown = visible
        visible = !!standing?.shown
        if (!standing) return
        // Those who share a cell stand in a ring
        const middle = middleOf(standing.cell), reach = standing.sharing > 1 ? cellSize * 0.27 : 0
        const angle = Math.PI * (1 + 2 * standing.spot / standing.sharing)
        const place = Qt.point(middle.x + reach * Math.cos(angle), middle.y + reach * 0.8 * Math.sin(angle))
        if (place.x === to.x && place.y === to.y) return
        const start = Qt.point(ground.x, ground.y)
        moving.stop()
        slidesFrom = standing.mine && players.gait === PlayerHandler.Sliding ? cell : -1
        cell = standing.cell
        from = start
        to = place
        way = 1
        if (!wasShown || players.gait === PlayerHandler.Placed) return
        moving.duration = 1000 * (slidesFrom >= 0 ? BoardDesign.slideDuration : standing.mine ? BoardDesign.moveDuration : 0.45)
        moving.easing.type = slidesFrom >= 0 ? Easing.InOutSine : Easing.Linear
        moving.start()
    }

    objectName: standing?.mine ? "own piece" : "piece"
    x: ground.x
    y: ground.y
    z: standing?.mine ? 2000 : to.y
    visible: false
    scale: standing?.sharing > 1 ? BoardDesign.multiPlayerScaleInOneCell : 1
    onStandingChanged: Qt.callLater(follow)
    onCellSizeChanged: Qt.callLater(follow)
    Component.onCompleted: follow()

    Behavior on scale { NumberAnimation { duration: 1000 * BoardDesign.playerChangeSizeDuration } }

    SequentialAnimation {
        id: moving

        property alias duration: travel.duration
        property alias easing: travel.easing

        NumberAnimation { id: travel; target: piece; property: "way"; from: 0; to: 1 }
        NumberAnimation { target: squash; property: "yScale"; from: 0.8; to: 1; duration: 90 }
        onStopped: squash.yScale = 1
    }

    IdleMotion { pause: 4; running: piece.resting && piece.visible && !!piece.standing?.mine; onPlay: pulse.restart() }

    SequentialAnimation {
        id: pulse
        NumberAnimation { target: figure; property: "scale"; to: 1.2; duration: 300; easing.type: Easing.InOutSine }
        NumberAnimation { target: figure; property: "scale"; to: 1; duration: 400; easing.type: Easing.InOutSine }
    }

    Rectangle { // its shadow; the player's has a ring of light
        x: -width / 2
        y: piece.cellSize * 0.26 - height / 2
        width: piece.cellSize * 0.74
        height: width
        radius: width / 2
        color: Qt.alpha(Theme.outline, 0.35)
        border { width: piece.standing?.mine ? 9 : 0; color: "white" }
        transform: Scale { origin.y: piece.cellSize * 0.37; yScale: 0.45 }
    }

    Picture {
        id: figure
        name: BoardDesign.userInfo(piece.slot).piece
        size: piece.cellSize
        x: -size / 2
        y: -size * 0.6 - piece.lift
        transformOrigin: Item.Bottom
        transform: Scale { id: squash; origin { x: figure.width / 2; y: figure.height } xScale: 2 - yScale }
    }
}
