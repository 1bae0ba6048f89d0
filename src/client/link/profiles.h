#pragma once

#include "command.h"
#include "data/user_profile_data.h"

struct ProfileAnswer {
    UserInfoData info;

    template <class Fields> void fields(Fields& field) { field(required("info"), info); }
};

/** Asks the server about a player. What it tells goes to the `ProfileCache`, too. */
Outcome<Answer<ProfileAnswer>> getProfileInfo(Game& game, int userId);

/** The players with the most experience, and the best of the week, as the server tells them. Input is blocked meanwhile. */
Outcome<Answer<>> getExpLeaderboard(Game& game);
Outcome<Answer<>> getWeeklyLeaderboard(Game& game);
