/*
 * Translates between rewards made of type, amount and id and changes made of a catalogue resource
 * and a value. RewardKind links the two by title, except for parts of an avatar, which go through
 * AvatarManager because a reward names them by index and a change by id. Either direction can come
 * out empty, and the lists leave such rewards out.
 */
#include "reward_conversion.h"

#include "avatar_manager.h"
#include "database.h"
#include "resource_manager.h"
#include "reward_kind.h"

std::optional<ResourceChange> toChange(const RewardData& reward, const Database& database)
{
    const auto& resources = database.get<ResourceManager>();
    if (reward.type == RewardType::Accessory || reward.type == RewardType::Complete) {
        const auto part = reward.type == RewardType::Complete ? AvatarPart::Complete : AvatarPart::Accessory;
        const std::optional<int> id = database.get<AvatarManager>().getAvatarPartId(part, reward.amount);
        if (!id) qWarning("Skipped a reward: no part of an avatar has the number %d", reward.amount);
        // Both types become a change of the one resource "avatar", with the part's id in place of
        // its index.
        return id ? resources.newChange("avatar", *id) : std::nullopt;
    }
    const RewardKind* kind = RewardKind::of(reward.type, reward.id);
    // The id picks the chest: type chest with id 2 and amount 3 becomes 3 of goldChest. A wheel's
    // title is empty, so it stops here.
    return kind && *kind->title ? resources.newChange(kind->title, reward.amount) : std::nullopt;
}

std::vector<ResourceChange> toChanges(Game& game, const std::vector<RewardData>& rewards)
{
    std::vector<ResourceChange> changes;
    for (const RewardData& reward : rewards)
        if (const auto change = toChange(reward, game.the<Database>())) changes.push_back(*change);
    return changes;
}

std::vector<ResourceChange> toChanges(Game& game, const ServerObjectArray& records)
{
    return toChanges(game, RewardData::initRewards(records));
}

RewardData toReward(const ResourceChange& change, const Database& database)
{
    const int value = change.value();
    if (change.resource.name == "avatar") {
        const auto avatar = database.get<AvatarManager>().getAvatar(value);
        if (!avatar) return {};
        // A whole avatar has its index as the id too, as newFrom makes it; a single part keeps the
        // id -1.
        if (avatar->type == AvatarPart::Complete) return { RewardType::Complete, avatar->index, avatar->index };
        return { RewardType::Accessory, avatar->index };
    }
    const RewardKind* kind = RewardKind::of(change.resource.name);
    if (!kind) return {};
    if (kind->chest) return { kind->type, value, kind->chest };
    // The value of a cover or a prize says which one it is, so it is the id as well: cover 12
    // gives amount 12 and id 12, while 50 gems keep -1 and stay countable.
    const bool isItem = kind->type == RewardType::DiceCover || kind->type == RewardType::physical;
    return { kind->type, value, isItem ? value : -1 };
}
