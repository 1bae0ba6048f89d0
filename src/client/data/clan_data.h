#pragma once

#include "wire/fields.h"

/** Whether players may join a clan at once or have to ask. The names travel. */
enum class ClanType { open, close };
/** A member's role. The names travel. */
enum class ClanUserType { leader, co_leader, member };

inline const auto& wireNames(ClanType)
{
    return enumNames<ClanType>();
}
inline const auto& wireNames(ClanUserType)
{
    return enumNames<ClanUserType>();
}

/** A clan as lists, profiles and its own page show it. */
struct ClanData {
    int id = -1;
    QString name;
    int logo = 0; ///< its number
    QString description;
    ClanType clanType = ClanType::close;
    int requiredLevel = 0;
    int memberCount = 0;
    int score = 0; ///< in the present clan tournament
    int rank = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("name"), name);
        field(required("logo"), logo);
        field("description", description);
        field("type", clanType);
        field("required_level", requiredLevel);
        field("member_count", memberCount);
        field("score", score);
        field("rank", rank);
    }
};
