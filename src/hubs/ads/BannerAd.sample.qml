import QtQuick
import Brisundal.Data
import Brisundal.Ads

Item {
    BannerAd {
        anchors.centerIn: parent
        ad: ({ title: Texts.of("test_ad_title"), description: Texts.of("test_ad_text"), callToAction: Texts.of("test_ad_action"),
            icon: "qrc:/assets/pictures/logo.svg" })
    }
}
