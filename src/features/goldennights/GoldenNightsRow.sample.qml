import QtQuick
import Brisundal.Data
import Brisundal.Goldennights

Item {
    readonly property date later: new Date(Date.now() + 7.2e6)

    GoldenNightsRow { x: 40; y: 60; nights: ({ running: true, endTime: later, startText: "" }) }
    GoldenNightsRow {
        x: 40
        y: 440
        nights: ({ running: false, endTime: later, startText: Texts.of("golden_nights_start", Texts.digits(" 9 ") + Texts.of("time_pm")) })
    }
}
