import QtQuick
import Brisundal.Data
import Brisundal.Kit

Item {
    id: sample

    function player(name) { return { name, level: Texts.number(7), layers: ["avatar/complete_2"], picture: "", clanLogo: -1, premium: false, me: false } }

    Column {
        anchors.centerIn: parent
        spacing: Theme.margin
        UserInfoItem { card: sample.player("Deniz"); age: Texts.of("ago", Texts.amount(5, "min")) }
        UserInfoItem { card: sample.player("Bartholomew Featherstone") }
        Selector { items: [5, 10, 15]; Component.onCompleted: setValue(10) }
    }
}
