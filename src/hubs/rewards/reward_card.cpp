#include "reward_card.h"

#include "content/asset_loader.h"
#include "content/content_bundle_manager.h"
#include "data/avatar_manager.h"
#include "data/database.h"
#include "data/localization.h"
#include "data/reward_conversion.h"
#include "data/user_data.h"

/** The name of what has one; not all have. */
static QString nameOf(Game& game, const ResourceChange& reward)
{
    return game.the<LocalizationManager>().tryGetValue(reward.textKey()).value_or(QString());
}

static QString minutes(Game& game, int seconds)
{
    const auto& texts = game.the<LocalizationManager>();
    return texts.amount(seconds / 60, "minutes");
}

/** What the game has no picture of may be anything. */
static const RewardCard gift { .picture = "gift" };

/** The player's own avatar, with the new part on. */
static RewardCard triedOn(Game& game, int avatarId)
{
    const auto part = game.the<Database>().get<AvatarManager>().getAvatar(avatarId);
    if (!part) return gift;
    UserAvatarData avatar = game.the<UserData>().playerAvatar();
    avatar.setAvatarPart(part->type, part->index);
    return { .layers = avatar.layers() };
}

/** Its key begins with its number: "2_headphones". */
static QString pictureOfPrize(Game& game, int id)
{
    for (const QString& key : game.the<ContentBundleManager>().keys("physical_reward"))
        if (key.section('_', 0, 0) == QString::number(id)) return key;
    return {};
}

RewardCard RewardCard::of(Game& game, const ResourceChange& reward)
{
    const int value = reward.value();
    switch (reward.resource.category) {
    case ResourceCategory::general:
        if (reward.resource.type == ResourceType::timely)
            return { .picture = reward.icon(), .label = value ? minutes(game, value) : QString() };
        return { .picture = reward.icon(), .amount = value };
    case ResourceCategory::chest:
        return { .picture = reward.icon(), .label = nameOf(game, reward), .copies = value, .chest = true };
    case ResourceCategory::diceCover:
        return { .remoteKind = AssetLoader::CoverIcon, .remoteNumber = value, .label = nameOf(game, reward) };
    case ResourceCategory::avatar:
        return triedOn(game, value);
    case ResourceCategory::diceMaster:
        return { .remoteKind = AssetLoader::DiceMaster, .remoteNumber = value };
    case ResourceCategory::physical:
        return { .picture = "parcel", .content = pictureOfPrize(game, value), .label = nameOf(game, reward) };
    case ResourceCategory::album:
        break;
    }
    return {};
}

RewardCard RewardCard::of(Game& game, const RewardData& reward)
{
    if (const auto change = toChange(reward, game.the<Database>())) return of(game, *change);
    if (reward.icon().isEmpty()) return gift;
    return { .picture = reward.icon(), .amount = reward.isCountable() ? reward.amount : 0 };
}
