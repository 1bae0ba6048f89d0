import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Diceworld
import Brisundal.Kit
import Brisundal.Levels
import Brisundal.Rewards
import Brisundal.Tournaments

/** The masters' globes float side by side in the night, under their album. */
Item {
    id: scene
    objectName: "diceWorld"

    property var world: DiceWorld { }
    readonly property string albumKey: world.albumId >= 0 ? world.albumId : ""

    function back() { world.onClickBack() }

    Component.onCompleted: world.open()

    Connections {
        target: scene.world
        function onChanged() { pager.current = scene.world.shown }
    }
    RemotePicture { anchors.fill: parent; kind: AssetLoader.DiceWorldBG; number: scene.albumKey; fillMode: Image.PreserveAspectCrop }
    Pager {
        id: pager
        objectName: "seasons"
        anchors { fill: parent; topMargin: album.y + album.height + 14; bottomMargin: 290 }
        model: scene.world.seasons
        current: scene.world.shown
        glide: scene.world.glide
        keepsAll: true
        delegate: SeasonPage { world: scene.world; width: pager.width; height: pager.height; visible: Math.abs(index - pager.place) < 1 }
        onTurned: scene.world.shown = current
    }
    Tappable {
        id: album
        objectName: "album"
        enabled: scene.world.albumId >= 0
        x: 40
        y: frame.headerHeight + 10
        width: parent.width - 80
        height: 190
        onPressed: Sound.play("Click")
        onClicked: scene.world.onClickAlbum()
        background: Plate {
            id: plate
            ground: Theme.neutral
            sunk: album.down ? 1 : 0
            Item {
                y: plate.surfaceY
                width: plate.width
                height: plate.height - plate.depth
                RemoteImage { id: view; kind: AssetLoader.AlbumBG; number: scene.albumKey }
                FramedArt { anchors.fill: parent; source: view.arrived ? view.source : ""; ground: plate.ground }
                Rectangle { anchors.fill: parent; radius: plate.radius; color: Theme.shade; opacity: 0.35 }
                RemotePicture { id: logo; visible: album.enabled; kind: AssetLoader.AlbumMainLogo; number: scene.albumKey; width: 220; height: 220; y: -22; anchors { left: parent.left; leftMargin: 24 } }
                GameText {
                    id: title
                    anchors { left: logo.right; right: parent.right; rightMargin: 60 }
                    y: 6
                    height: 96
                    text: Texts.of("DiceWorld")
                    color: Theme.highlight
                    font.pixelSize: Theme.huge
                    wrapMode: Text.NoWrap
                    style: Text.Outline
                    styleColor: Theme.outline
                }
                CountDownLabel { anchors { top: title.bottom; horizontalCenter: title.horizontalCenter } targetTime: scene.world.closesAt; label: "to_end"; textSize: 32 }
            }
        }
    }
    LevelFrame {
        id: frame
        map: scene.world
        name: "DiceWorld"
        ticket: "diceWorldTicket"
        ticketPicture: "ticket_world"
        endText: "DiceWorld_end"
        beckons: scene.world.beckons

        component Side: Plate {
            ground: Theme.bar
            width: 200
            height: 200
            depth: 0
            y: frame.playButton.y - 15
        }
        Side {
            objectName: "level"
            anchors { left: parent.left; leftMargin: 30 }
            GameText {
                anchors { fill: parent; margins: 14 }
                text: Texts.of("stage") + "\n" + Texts.number(Math.min(Math.floor(scene.world.passed) + 1, scene.world.seasons[pager.count - 1]?.lastLevel ?? 1))
                color: Theme.highlight
                font.pixelSize: 52
                lineHeight: 0.8
                maximumLineCount: 2
            }
        }
        Side {
            id: prize
            objectName: "levelPrize"
            visible: !!scene.world.levelPrize
            anchors { right: parent.right; rightMargin: 30 }
            Loader {
                active: prize.visible
                anchors { centerIn: parent; verticalCenterOffset: 4 }
                sourceComponent: ResourceItem { card: scene.world.levelPrize ?? ({ picture: "", amount: 0, layers: [], remoteKind: -1, label: "", copies: 1 }); size: 110; textSize: 42; amountPrefix: "+" }
            }
        }
    }
    Loader {
        anchors.fill: parent
        active: scene.world.gift !== DiceWorld.NoGift
        sourceComponent: SeasonGift {
            season: scene.world.seasons[scene.world.shown]
            opening: scene.world.gift === DiceWorld.Opening
            onClicked: scene.world.onClickOpenGift()
        }
    }
}
