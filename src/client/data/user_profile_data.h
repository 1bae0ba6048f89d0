#pragma once

#include "clan_data.h"

/** A player as others see them. The records of members, opponents and leaderboards derive from it. */
struct UserProfileData {
    int id = -1;
    QString name;
    int exp = 0;
    std::optional<int> clanLogo;
    QString avatarJson; ///< see `UserAvatarData`
    int diceCover = 0;
    bool hasPremiumBattlePass = false;

    /** The game itself plays, as in a lesson: the name is the key of a text. */
    bool isGameCharacter() const { return id <= 50; }

    template <class Fields> void fields(Fields& field)
    {
        field({ "user_id", id == -1 }, id); // unless a record has read it by another name
        field("name", name);
        field("exp", exp);
        field("clan_logo", clanLogo);
        field("avatar_parts", avatarJson);
        field("dice_cover", diceCover);
        field("has_golden_avatar", hasPremiumBattlePass);
    }
};

/** A clan with the role that a player has in it. */
struct UserClan : ClanData {
    ClanUserType userRank = ClanUserType::member;

    template <class Fields> void fields(Fields& field)
    {
        ClanData::fields(field);
        field("user_rank", userRank);
    }
};

/** A player as the profile screens show them. */
struct UserInfoData : UserProfileData {
    std::optional<qint64> lastLogin; ///< in Unix milliseconds
    std::optional<qint64> createDate;
    std::optional<UserClan> clan;

    template <class Fields> void fields(Fields& field)
    {
        UserProfileData::fields(field);
        field("last_login", lastLogin);
        field("created", createDate);
        field("clan", clan);
    }
};
