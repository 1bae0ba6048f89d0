import QtQuick
import Brisundal.Data
import Brisundal.Menu
import Brisundal.Online

Item {
    id: sample

    function player(name, parts) {
        return { name, level: Texts.number(7), layers: parts.split(" ").map((part) => "avatar/" + part), picture: "", clanLogo: -1, premium: false, me: false }
    }

    GamesPanel {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 640
        match: QtObject { function back() { } }
        games: QtObject {
            readonly property bool active: true
            property bool open: true
            readonly property var rows: [
                { opponent: sample.player("Sara", "face_5 eye_5 mouth_5 hair_2"), state: "continue", kind: "Challenge", lastMove: RunningGames.now - 3e5 },
                { opponent: sample.player("Bartholomew Featherstone", "complete_3"), state: "view", kind: "", lastMove: RunningGames.now - 8e6 }
            ]
            function onClickedShowOrHide() { open = !open }
        }
    }
}
