import QtQuick
import Brisundal.Blog

Item {
    Row {
        anchors.centerIn: parent
        spacing: 24
        BlogButton { visible: true; badge: "" }
        BlogButton { visible: true; badge: "+9" }
        MenuAdButton { visible: true; source: "qrc:/assets/pictures/parcel.svg" }
        MenuAdButton { visible: true; source: "qrc:/assets/pictures/parcel.svg"; bare: true }
    }
}
