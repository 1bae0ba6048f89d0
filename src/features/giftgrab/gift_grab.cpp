/*
 * Keeps the status of the player's round and derives from it when the next one is free. The scene
 * sets the status through beginRound and setUserStatus, and a purchase of the golden round sets it
 * here. Messages from the server that end a round are passed on as roundClosed.
 */
#include "gift_grab.h"

#include "data/database.h"
#include "data/network_time.h"
#include "data/user_data.h"
#include "kit/level_needed.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "link/service.h"
#include "purchases/shop.h"

GiftGrab::GiftGrab(Game& game)
    : Component(game)
{
    the<Service>().on(this, "GG_OpenGiftBox", [this](const ServerObjectMap& message) {
        const auto end = message.get<bool>("success") ? read<GiftGrabPick>(message) : std::nullopt;
        if (end) emit roundClosed(*end);
    });
    // Also outside the scene: a purchase that was cut off is delivered at the next start.
    connect(&the<Shop>(), &Shop::purchaseSuccess, this, [this](const Purchase& purchase) {
        if (purchase.type != ShopItemType::gift_grab) return;
        // The status is set first, so that whoever hears goldBought finds a golden round already
        // running.
        beginRound(GiftGrabStatus::gold);
        emit goldBought();
    });
}

const giftGrabSettingsClass& GiftGrab::settings() const
{
    return the<Database>().get<giftGrabSettingsClass>();
}

QDateTime GiftGrab::freeAt() const
{
    if (!m_userStatus || !m_userStatus->hasEnded()) return {};
    return QDateTime::fromMSecsSinceEpoch(m_userStatus->endTime, Qt::UTC).addSecs(settings().freeTimeout);
}

int GiftGrab::getRemainigFreeTime() const
{
    // Rounded up, so that 0 means free: 1 ms left gives 1000 / 1000 = 1 second. A null freeAt
    // gives 0 too, as msecsTo returns 0 for an invalid date.
    return int(std::max<qint64>(0, (the<NetworkTime>().now().msecsTo(freeAt()) + 999) / 1000));
}

void GiftGrab::setUserStatus(const std::optional<GiftGrabStatus>& status)
{
    m_userStatus = status;
    emit changed();
}

void GiftGrab::beginRound(int type)
{
    GiftGrabStatus status;
    status.type = type;
    setUserStatus(status);
}

void GiftGrab::open()
{
    if (the<UserData>().level() >= levelRequirement()) return the<Loading>().loadScene("GiftGrab");
    showLevelNeeded(game(), levelRequirement(), "gift_grab");
}

void GiftGrab::onBannerClicked()
{
    the<Analytics>().desingEvent("HomeBanners:GiftGrab:Clicked:1");
    open();
}
