import QtQuick
import Brisundal.Data
import Brisundal.Kit

Column {
    anchors.centerIn: parent
    spacing: Theme.margin
    GameButton { text: Texts.of("yes"); ground: Theme.go }
    GameButton { text: Texts.of("play"); ground: Theme.reward; picture: "dice"; height: 200; width: 560; textSize: Theme.huge }
    GameButton { text: Texts.of("no"); ground: Theme.stop }
    GameButton { text: Texts.of("retry"); ground: Theme.neutral; picture: "refresh" }
    GameButton { text: Texts.of("collect"); ground: Theme.special; enabled: false }
    IconButton { picture: "settings" }
}
