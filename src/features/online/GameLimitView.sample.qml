import QtQuick
import Brisundal.Online

GameLimitView {
    dialog: OnlineGameLimitationInfo { open: true; limit: 5; cost: 10 }
    adReady: true
}
