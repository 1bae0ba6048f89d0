import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** One free game: its picture, its name and what it is about. All of it is the button that starts it. */
Tappable {
    id: card

    property string kind ///< the name of a GameType

    readonly property var look: ({
        RealTime: { key: "free_game_realtime", ground: duel },
        Physical: { key: "free_game_physical", ground: ladder },
        DeckGrid: { key: "free_game_deck_grid", ground: grid }
    })[kind]

    objectName: "free" + kind
    onPressed: Sound.play("Click")

    Ground { id: duel; high: "#e2452f"; low: "#b01f3c"; rim: "#ffb08a"; edge: "#6d0f26" }
    Ground { id: ladder; high: "#1f86e8"; low: "#1650bd"; rim: "#9fe0ff"; edge: "#0b2f78" }
    Ground { id: grid; high: "#12966b"; low: "#0a6a58"; rim: "#9af0c4"; edge: "#053f38" }

    background: Plate {
        id: plate
        ground: card.look.ground
        sunk: card.down ? 1 : 0
    }
    contentItem: Item {
        Item {
            y: plate.surfaceY
            width: card.width
            height: card.height - plate.depth

            Picture { name: "rays"; size: parent.height; opacity: 0.6; anchors.centerIn: art }
            Picture {
                id: art
                name: card.look.key
                size: Math.min(340, parent.height + 30)
                anchors { left: parent.left; leftMargin: 8; bottom: parent.bottom; bottomMargin: 2 }
            }
            GameText {
                id: name
                anchors { left: art.right; leftMargin: 12; right: parent.right; rightMargin: 32 }
                y: parent.height * 0.08
                height: parent.height * 0.34
                horizontalAlignment: Text.AlignLeft
                text: Texts.of(card.look.key)
                font.pixelSize: 68
                wrapMode: Text.NoWrap
                style: Text.Outline
                styleColor: Theme.outline
            }
            GameText {
                anchors { left: name.left; right: go.left; rightMargin: 16; top: name.bottom; bottom: parent.bottom; bottomMargin: 16 }
                horizontalAlignment: Text.AlignLeft
                text: Texts.of(card.look.key + "_hint")
                font { pixelSize: Theme.small; weight: Font.Medium }
                lineHeight: 0.8
            }
            Plate {
                id: go
                anchors { right: parent.right; bottom: parent.bottom; margins: 26 }
                width: 140
                height: 120
                radius: 40
                ground: Theme.go
                Picture { name: "play"; size: 76; anchors { centerIn: parent; verticalCenterOffset: -6 } }
            }
        }
    }
}
