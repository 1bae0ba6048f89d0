import QtQuick
import Brisundal.Data
import Brisundal.Kit

Item {
    Column {
        anchors.centerIn: parent
        width: 800
        spacing: Theme.margin
        GameField { width: parent.width; placeholderText: Texts.of("email_address") }
        GameField { width: parent.width; text: "gambler@brisundal.example"; focus: true }
    }
}
