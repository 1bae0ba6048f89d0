#pragma once

#include "command.h"
#include "data/social_connections.h"
#include "data/user_profile_data.h"

/**
 * Makes a player a friend or a blocked one, or nothing again if they are that already. The `SocialConnections` follow once
 * the server agrees; input is blocked until then, and the player is told what came of it.
 */
void toggleSocialConnection(Game& game, int userId, SocialConnStatus status);

struct SocialInfo {
    UserInfoData user;

    template <class Fields> void fields(Fields& field) { field(required("user"), user); }
};

/** What a row of players shows of one. It goes to the `ProfileCache`, too. */
Outcome<Answer<SocialInfo>> getUserSocialInfo(Game& game, int userId);
