import QtQuick
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Leaderboard

/** A clan in a list. With a `rank` it is one of a ranking, and is filled anew while that scrolls. */
Tappable {
    id: row

    property var record: ({}) ///< see `ClanManager::rowOf`; an empty place of a ranking has the id -1
    property int rank
    property bool showsScore: ClanTournament.showsScore
    property string note ///< in the place of what it takes to join

    readonly property bool known: record.id >= 0
    readonly property Ground ground: rank > 0 && record.mine ? Theme.go : record.wins && rank >= 1 && rank <= 3 ? MedalGrounds.places[rank - 1] : own
    readonly property ClanGround own: ClanGround { }

    component Line: GameText { horizontalAlignment: Text.AlignLeft; wrapMode: Text.NoWrap; color: row.ground.text }

    objectName: "clan" + record.id
    enabled: known
    implicitHeight: 160
    onPressed: Sound.play("Click")
    background: Plate { ground: row.ground; radius: 32; depth: 8; sunk: row.down ? 1 : 0 }

    Item {
        id: place
        visible: row.rank > 0
        anchors { left: parent.left; leftMargin: 10 }
        width: visible ? 124 : 8
        height: row.height - 8

        Picture { name: !row.record.wins ? "" : row.rank <= 3 ? "medal_" + Math.max(1, row.rank) : "laurel"; size: 120; anchors.centerIn: parent }
        GameText {
            visible: !row.record.wins || row.rank > 3
            anchors.fill: parent
            text: Texts.digits(row.rank)
            color: row.ground.text
            font.pixelSize: Theme.large
            wrapMode: Text.NoWrap
        }
    }
    Picture { id: logo; anchors { left: place.right; verticalCenter: place.verticalCenter } name: ClanLogos.getLogo(row.record.logo ?? -1); size: row.height - 24 }
    Line {
        anchors { left: logo.right; right: score.left; margins: 16; bottom: place.verticalCenter; bottomMargin: row.known ? -6 : -34 }
        height: 68
        text: row.record.name ?? ""
        elide: Text.ElideRight
    }
    Line {
        visible: row.known
        anchors { left: logo.right; right: score.left; margins: 16; top: place.verticalCenter; topMargin: 4 }
        height: 52
        text: {
            if (!row.known) return ""
            const terms = row.note || Texts.of(row.record.type) + "  |  " + Texts.of("tournament_level", row.record.requiredLevel)
            return Texts.of("clan_users_count", row.record.memberCount, row.record.maxUserCount) + (row.rank > 0 ? "" : "  |  " + terms)
        }
        font { pixelSize: Theme.tiny; weight: Font.Medium }
    }
    Row {
        id: score
        anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: place.verticalCenter }
        spacing: 8

        Picture { visible: row.showsScore; y: 4; name: "star"; size: 56 }
        Line {
            visible: row.showsScore
            height: 68
            text: row.known ? Texts.number(row.record.score) : "???"
            color: row.ground === row.own ? Theme.highlight : row.ground.text
            fontSizeMode: Text.FixedSize
        }
    }
}
