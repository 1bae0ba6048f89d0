import QtQuick
import Brisundal.Goldenticket

Item {
    GoldenTicketIcon { anchors.centerIn: parent; endTime: new Date(Date.now() + 5.5e6) }
}
