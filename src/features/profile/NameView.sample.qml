import QtQuick
import Brisundal.Profile

NameView {
    dialog: ChangeNameDialog { open: true }
}
