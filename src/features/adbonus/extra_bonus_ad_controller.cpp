#include "extra_bonus_ad_controller.h"

#include "ads/ads.h"
#include "kit/audio_manager.h"

ExtraBonusAdController::ExtraBonusAdController()
    : BaseDialog("Adbonus/ExtraBonusView")
{
    closeTime = 0.6;
    connect(this, &BaseDialog::openChanged, this, [this] {
        auto& sound = the<AudioManager>();
        sound.play(isOpen() ? "LoadingIn" : "LoadingOut", 0.2);
        isOpen() ? sound.setBackGroundMusic() : sound.stopBackGroundMusic();
        sound.setVolumeBackGroundMusic(isOpen() ? 0.2 : 1);
    });
}

/** The ad is used up whether it was watched to its end or not, so the offer is over either way. */
Routine ExtraBonusAdController::watch()
{
    if (std::exchange(m_watching, true)) co_return;
    emit changed();
    co_await the<Ads>().showAds(Ads::ExtraBonus);
    close();
}
