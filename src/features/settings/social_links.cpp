#include "social_links.h"

#include "data/localization.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "data/user_settings.h"
#include "engine/device.h"
#include "kit/dialog_message.h"
#include "link/service.h"
#include "rewards/dialog_show_reward.h"

#include <QUrl>

namespace {

struct SocialLink {
    const char* address; ///< the key of a text
    const char* text;
    const char* picture;
};

struct FreeDiceAnswer {
    int link = 0; ///< from 1
    int gems = 0;
    UserSetting setting;

    template <class Fields> void fields(Fields& field)
    {
        field(required("meta_value"), link);
        field(required("reward"), gems);
        field(required("user_setting"), setting);
    }
};

}

static constexpr SocialLink known[] = {
    { "instagram_link", "social_pictures", "heart" },
    { "telegram_group_link", "social_group", "friends" },
};

static void giveGems(Game& game, const ServerObjectMap& reply)
{
    const QString error = Service::errorOf(reply);
    if (error == "already_collected") DialogMessage::show(game, { .message = error, .title = "attention" });
    if (!error.isEmpty()) return;
    const auto answer = read<FreeDiceAnswer>(reply);
    if (!answer) return;
    game.the<UserSettingsManager>().addOrUpdate(answer->setting);
    const auto gems = toChanges(game, { { RewardType::gem, answer->gems } });
    DialogShowReward::show(game, gems, ResourceSource::Gift, "FreeDice" + QString::number(answer->link));
}

SocialLinks::SocialLinks(Game& game)
    : Component(game)
{
    the<Service>().on("FreeDice", [&game](const ServerObjectMap& reply) { giveGems(game, reply); });
    connect(&the<UserSettingsManager>(), &UserSettingsManager::changed, this, &SocialLinks::changed);
    connect(&the<LocalizationManager>(), &LocalizationManager::changed, this, &SocialLinks::changed);
}

bool SocialLinks::isCollected(int index) const
{
    return the<UserSettingsManager>().has("FreeDice", "item_" + QString::number(index + 1));
}

QVariantList SocialLinks::links() const
{
    QVariantList links;
    if (!the<LocalizationManager>().isLocal()) return links;
    const int gems = the<ServerVariables>().getValue("social_join_reward", 10);
    for (const SocialLink& link : known)
        links << QVariantMap { { "text", link.text }, { "picture", link.picture },
            { "gems", isCollected(int(links.size())) ? 0 : gems } };
    return links;
}

void SocialLinks::open(int index)
{
    Device::openLink(the<LocalizationManager>().getValue(known[index].address));
    if (isCollected(index)) return;
    const auto request = ServerObjectMap().put("user_id", the<UserData>().userID()).put("meta_value", index + 1);
    the<Service>().send("PlayerData", "FreeDice", request);
}
