#pragma once

#include "wire/fields.h"

/** Who a player is to the studio. An order needs all of it. */
struct StudioIdentity {
    static constexpr auto key = "studio_identity";

    QString phone;
    QString fullName;
    QString nationalId;

    template <class Fields> void fields(Fields& field)
    {
        field("phone", phone);
        field("full_name", fullName);
        field("identification_number", nationalId);
    }
};

/** The title of the studio's coins. Game and platform share the one balance. */
inline constexpr char studioCoin[] = "velmoraCoin";
