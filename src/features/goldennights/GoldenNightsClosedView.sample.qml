import QtQuick
import Brisundal.Goldennights

GoldenNightsClosedView {
    dialog: GoldenNightsClosed { open: true }
    nights: ({ running: false, endTime: new Date(Date.now() + 7.2e6) })
}
