#include "social_links.h"

#include "data/localization.h"
#include "data/server_variables.h"
#include "data/user_settings.h"
#include "kit/dialog_message.h"
#include "kit/open_link.h"
#include "link/command.h"
#include "rewards/dialog_show_reward.h"

namespace {

struct SocialLink {
    const char* address; ///< the key of a text
    const char* text;
    const char* picture;
};

struct FreeDiceAnswer {
    int link = 0; ///< from 1
    int gems = 0;
    std::optional<UserSetting> setting;

    template <class Fields> void fields(Fields& field)
    {
        field(required("meta_value"), link);
        field(required("reward"), gems);
        field("user_setting", setting);
    }
};

}

static constexpr SocialLink known[] = {
    { "instagram_link", "social_pictures", "heart" },
    { "telegram_group_link", "social_group", "friends" },
};

/** What says that the gems of a link were collected. */
static UserSetting markOf(int link)
{
    return { "FreeDice", "item_" + QString::number(link), {} };
}

static void giveGems(Game& game, const FreeDiceAnswer& answer, const ServerObjectMap&)
{
    game.the<UserSettingsManager>().addOrUpdate(answer.setting.value_or(markOf(answer.link)));
    const auto gems = toChanges(game, { { RewardType::gem, answer.gems } });
    DialogShowReward::show(game, gems, ResourceSource::Gift, "FreeDice" + QString::number(answer.link));
}

static const Command<FreeDiceAnswer> freeDice {
    { .handler = "PlayerData", .name = "FreeDice", .otherwise = Unexpected::Tell, .sendsUserId = true, .pays = true },
    giveGems
};

SocialLinks::SocialLinks(Game& game)
    : Component(game)
{
    connect(&the<UserSettingsManager>(), &UserSettingsManager::changed, this, &SocialLinks::changed);
    connect(&the<LocalizationManager>(), &LocalizationManager::changed, this, &SocialLinks::changed);
}

bool SocialLinks::isCollected(int index) const
{
    const UserSetting mark = markOf(index + 1);
    return the<UserSettingsManager>().has(mark.type, mark.key);
}

QVariantList SocialLinks::links() const
{
    QVariantList links;
    if (!the<LocalizationManager>().isLocal()) return links;
    const int gems = the<ServerVariables>().getValue("social_join_reward", 10);
    for (const SocialLink& link : known) {
        const bool collected = isCollected(int(links.size()));
        links << QVariantMap { { "text", link.text }, { "picture", link.picture }, { "gems", collected ? 0 : gems },
            { "note", collected ? "again_click" : "" } };
    }
    return links;
}

int SocialLinks::uncollected() const
{
    return int(std::ranges::count_if(links(), [](const QVariant& link) { return link.toMap()["gems"].toInt() > 0; }));
}

void SocialLinks::open(int index)
{
    openLink(game(), the<LocalizationManager>().getValue(known[index].address));
    if (!isCollected(index)) collect(index);
}

Routine SocialLinks::collect(int index)
{
    const auto answer = co_await ask(game(), freeDice, ServerObjectMap().put("meta_value", index + 1));
    if (answer.error == "already_collected") DialogMessage::show(game(), { .message = answer.error, .title = "attention" });
}
