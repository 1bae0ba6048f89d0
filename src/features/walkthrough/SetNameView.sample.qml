import QtQuick
import Brisundal.Walkthrough

SetNameView {
    dialog: SetNameDialog { open: true }
}
