import QtQuick
import Brisundal.Adbonus

ExtraBonusView {
    dialog: QtObject {
        property bool open: true
        property bool watching: false
        property string content: "default_extra_reward_ad_content"
    }
}
