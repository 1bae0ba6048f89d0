import QtQuick
import Brisundal.Clans

ClanLowLevelPanel { anchors.fill: parent; level: 5 }
