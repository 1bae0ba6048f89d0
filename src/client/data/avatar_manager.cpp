/*
 * Searches the list of avatar parts by linear scans and hands out copies.
 */
#include "avatar_manager.h"

#include "lookup.h"

std::optional<AvatarShopData> AvatarManager::getAvatar(int id) const
{
    return findBy(avatars, &AvatarShopData::id, id);
}

std::vector<AvatarShopData> AvatarManager::getAvatarParts(AvatarPart part) const
{
    std::vector<AvatarShopData> parts;
    std::copy_if(avatars.begin(), avatars.end(), std::back_inserter(parts),
        [part](const AvatarShopData& avatar) { return avatar.type == part; });
    return parts;
}

std::optional<int> AvatarManager::getAvatarPartId(AvatarPart part, int number) const
{
    // Narrowed to the part first, since a face and a hair may bear the same number.
    const auto found = findBy(getAvatarParts(part), &AvatarShopData::index, number);
    return found ? std::optional(found->id) : std::nullopt;
}
