#pragma once

#include "ads.h"

#include <QPointer>

/** Where a screen has room for the banner of a placement. Screens use BannerAd.qml. */
class BannerHolder : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Ads::AdsType placement MEMBER placement NOTIFY changed)
    Q_PROPERTY(QVariantMap shown READ shown NOTIFY changed) ///< empty while there is none

public:
    using Component::Component;

    Ads::AdsType placement = Ads::None;

    const std::optional<NativeAdModel>& ad() const { return m_ad; }
    void setAd(std::optional<NativeAdModel> ad);
    QVariantMap shown() const;
    Q_INVOKABLE void click() const;

signals:
    void changed();

protected:
    void start() override;

private:
    std::optional<NativeAdModel> m_ad;
};

/** Brings the one banner of each placement to the holder that asked last. One that doesn't load is asked for twice more. */
class AdHelper : public Component {
    Q_OBJECT

public:
    explicit AdHelper(Game& game);

    bool isBannerAdActive = false; ///< the server says whether this player sees banners

    void tryShowBannerAd(BannerHolder& holder);

private:
    struct Banner {
        QPointer<BannerHolder> holder;
        Routine retry;
        int attemptsLeft = 2;
    };

    Routine show(Ads::AdsType placement);
    Routine retry(Ads::AdsType placement);

    std::map<Ads::AdsType, Banner> m_banners;
};
