import QtQuick
import Brisundal.Kit

Item {
    UserProfileItem {
        anchors.centerIn: parent
        size: 320
        card: ({ name: "Bartholomew the Lucky", level: "", layers: [], picture: "", clanLogo: -1, premium: false, me: false,
            view: "qrc:/qt/qml/Brisundal/Content/MasterPicture.qml", number: "" })
    }
}
