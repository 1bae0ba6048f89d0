import QtQuick
import Brisundal.Start

LoginDialog {
    dialog: DialogLogin { open: true }
}
