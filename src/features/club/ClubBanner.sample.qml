import QtQuick

Item {
    Column {
        anchors.centerIn: parent
        ClubBanner { }
        ClubBanner { joined: true }
    }
}
