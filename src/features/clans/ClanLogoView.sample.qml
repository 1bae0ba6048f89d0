import QtQuick
import Brisundal.Clans

ClanLogoView { dialog: ClanLogoPopup { open: true } }
