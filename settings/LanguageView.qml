import QtQuick
import Brisundal.Kit
import Brisundal.Settings

DialogFrame {
}
