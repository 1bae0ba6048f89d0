import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Leaderboard
import Brisundal.Rewards

/** A player's row in a ranking: rank, portrait, name, score, and what the rank wins. It is filled anew while it scrolls. */
Tappable {
    id: row

    property var record: ({ card: { name: "", level: "", layers: [], picture: "", clanLogo: -1, premium: false, me: false }, score: "", prizes: [], mine: false })
    property int rank
    property Ground ground: Theme.panel
    property string scorePicture: "star"
    property bool medal: rank >= 1 && rank <= 3 && !record.unranked
    property bool ranked: true ///< else it has no rank and no score to show
    property string note ///< after the score

    readonly property var card: record.card
    readonly property var prizes: record.prizes
    readonly property bool mine: record.mine

    objectName: "player"

    component Line: GameText {
        fontSizeMode: Text.FixedSize
        wrapMode: Text.NoWrap
    }

    background: Plate {
        ground: row.mine ? Theme.go : row.medal && row.rank >= 1 && row.rank <= 3 ? MedalGrounds.places[row.rank - 1] : row.ground
        radius: 32
        depth: 8
    }
    contentItem: Item {
        Item {
            id: badge
            anchors { left: parent.left; leftMargin: 10 }
            visible: row.ranked
            width: visible ? 124 : 14
            height: row.height - 8
            Picture {
                visible: row.medal
                name: !row.medal ? "" : row.rank <= 3 ? "medal_" + Math.max(1, row.rank) : "laurel"
                size: 120
                anchors.centerIn: parent
            }
            GameText {
                visible: !row.medal || row.rank > 3 // a medal's die shows the rank
                anchors.fill: parent
                text: row.rank > 0 && !row.record.unranked ? Texts.digits(row.rank) : "-"
                color: row.mine ? Theme.go.text : Theme.text
                font.pixelSize: Math.min(Theme.large, 190 / String(row.rank).length)
                fontSizeMode: Text.FixedSize
                wrapMode: Text.NoWrap
            }
        }
        UserProfileItem {
            id: portrait
            card: row.card
            size: 108
            named: false
            anchors { left: badge.right; leftMargin: 10 }
            y: 14
        }
        Line {
            anchors { left: portrait.right; right: shelf.left; leftMargin: 28; rightMargin: 8 }
            y: 10
            height: 60
            text: row.card.name
            color: row.mine ? Theme.go.text : row.card.premium ? Theme.premium : Theme.text
            font.pixelSize: 40
            fontSizeMode: Text.HorizontalFit
            horizontalAlignment: Text.AlignLeft
            elide: Text.ElideRight
        }
        Picture {
            id: star
            visible: row.ranked
            name: row.scorePicture
            size: 44
            anchors { left: portrait.right; leftMargin: 28 }
            y: 74
        }
        Line {
            id: score
            visible: row.ranked
            anchors { left: star.right; leftMargin: 8; verticalCenter: star.verticalCenter }
            height: 56
            text: row.record.score
            color: row.mine ? Theme.go.text : Theme.highlight
            font.pixelSize: 42
        }
        Line {
            visible: row.note !== ""
            anchors { left: row.ranked ? score.right : star.left; right: shelf.left; leftMargin: row.ranked ? 12 : 0; verticalCenter: star.verticalCenter }
            height: 56
            text: row.ranked ? "| " + row.note : row.note // an Arabic zero is a dot
            color: row.mine ? Theme.go.text : Theme.textSoft
            font { pixelSize: Theme.tiny; weight: Font.Medium }
            fontSizeMode: Text.HorizontalFit
            horizontalAlignment: Text.AlignLeft
            elide: Text.ElideRight
        }
        Row {
            id: shelf
            anchors { right: parent.right; rightMargin: 16 }
            y: 10

            Repeater {
                model: row.prizes.length
                Item {
                    id: prize
                    required property int index
                    readonly property var card: row.prizes[index]
                    readonly property bool plain: !!card?.picture && card.amount > 0
                    width: Math.min(112, 400 / row.prizes.length)
                    height: 118

                    Picture {
                        name: prize.plain ? prize.card.picture : ""
                        size: 80
                        anchors.horizontalCenter: parent.horizontalCenter
                    }
                    Line {
                        y: 76
                        width: parent.width
                        height: 44
                        text: prize.plain ? Texts.number(prize.card.amount) : ""
                        font.pixelSize: Theme.tiny
                        color: row.mine ? Theme.go.text : Theme.text
                    }
                    Loader { // the whole cell costs too much for the common prizes
                        active: !prize.plain && !!prize.card
                        anchors.horizontalCenter: parent.horizontalCenter
                        y: 8
                        sourceComponent: ResourceItem {
                            readonly property var shown: prize.card
                            size: 100
                            onShownChanged: if (shown) card = Object.assign({}, shown, { label: "", amount: 0 })
                            card: ({ picture: "", layers: [], remoteKind: -1, copies: 1, label: "", amount: 0 })
                        }
                    }
                }
            }
        }
    }
}
