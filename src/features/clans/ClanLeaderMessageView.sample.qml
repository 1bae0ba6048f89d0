import QtQuick
import Brisundal.Clans

ClanLeaderMessageView { dialog: ClanLeaderMessagePopup { open: true } readyAt: new Date(Date.now() + 4e7) }
