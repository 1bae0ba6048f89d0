#include "gift_grab.h"

#include "data/database.h"
#include "data/icons.h"
#include "data/localization.h"
#include "data/network_time.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "link/service.h"
#include "wire/json.h"

std::vector<RewardData> prizesIn(const QString& text)
{
    const auto value = fromJsonText(text.toUtf8());
    const auto* amounts = value ? std::get_if<ServerObjectMap>(&*value) : nullptr;
    std::vector<RewardData> prizes;
    for (const QString& name : amounts ? amounts->keys() : QStringList())
        if (const auto prize = RewardData::newFrom(name, valueToJson(*amounts->find(name)).toVariant().toInt()))
            prizes.push_back(*prize);
    return prizes;
}

GiftGrab::GiftGrab(Game& game)
    : Component(game)
{
    the<Service>().on(this, "GG_OpenGiftBox", [this](const ServerObjectMap& message) {
        const auto end = message.get<bool>("success") ? read<GiftGrabPick>(message) : std::nullopt;
        if (end) emit roundClosed(*end);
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
    return int(std::max<qint64>(0, (the<NetworkTime>().now().msecsTo(freeAt()) + 999) / 1000));
}

void GiftGrab::setUserStatus(const std::optional<GiftGrabStatus>& status)
{
    m_userStatus = status;
    emit changed();
}

void GiftGrab::open()
{
    if (the<UserData>().level() >= levelRequirement()) return the<Loading>().loadScene("GiftGrab");
    const auto& texts = the<LocalizationManager>();
    const QString message = texts.getValue("low_level_1") + texts.number(levelRequirement()) + texts.getValue("low_level_2");
    DialogMessage::show(game(), { .message = message, .title = "gift_grab", .picture = getIcon("exp") });
}

void GiftGrab::onBannerClicked()
{
    the<Analytics>().desingEvent("HomeBanners:GiftGrab:Clicked:1");
    open();
}
