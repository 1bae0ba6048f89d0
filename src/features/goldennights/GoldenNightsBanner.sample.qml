import QtQuick
import Brisundal.Data
import Brisundal.Goldennights

Column {
    padding: 60

    GoldenNightsBanner { nights: ({ running: true, startText: "" }) }
    GoldenNightsBanner {
        nights: ({ running: false, startText: Texts.of("golden_nights_start", Texts.digits(" 9 ") + Texts.of("time_pm")) })
    }
}
