import QtQuick
import Brisundal.Collection

CoverPager {
    dialog: DialogDiceSelection { open: true; dices: [1, 2, 3]; counter: 1 }
}
