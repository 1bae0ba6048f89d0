import QtQuick
import Brisundal.Board

OwnPieceView {
    dialog: PlayerConeInfoDialog { open: true; slot: 1 }
}
