import QtQuick
import Brisundal.Goldenticket

GoldenTicketView {
    dialog: GoldenTicketDialog { open: true }
    end: new Date(Date.now() + 5.5e6)
}
