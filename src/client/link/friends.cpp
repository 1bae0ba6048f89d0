#include "friends.h"

#include "data/profile_cache.h"
#include "kit/dialog_message.h"
#include "service.h"

static void bookSocialInfo(Game& game, const SocialInfo& info, const ServerObjectMap&)
{
    game.the<ProfileCache>().cacheUser(info.user);
}

static const Command<SocialInfo> socialInfoCommand {
    { .handler = "SocialData", .name = "GetUserSocialInfo", .test = ErrorTest::NoTest },
    bookSocialInfo,
};
static const Command<> connectionCommand {
    { .handler = "SocialData",
        .name = "UpdateUserConnection",
        .test = ErrorTest::ErrorPresent,
        .otherwise = Unexpected::Tell,
        .sendsUserId = true,
        .wait = Wait::Indicator },
};

static Routine updateUserSocialConnection(Component& owner, int userId, SocialConnStatus status)
{
    Game& game = owner.game();
    const auto answer
        = co_await ask(game, connectionCommand, ServerObjectMap().put("user2", userId).put("status", int(status)));
    if (answer.error == "disabled") DialogMessage::show(game, { .message = "add_friend_disabled", .title = "sorry" });
    if (!answer) co_return;

    auto& connections = game.the<SocialConnections>();
    if (status == SocialConnStatus::firend) connections.onAddFriend(userId);
    if (status == SocialConnStatus::blocked) connections.onBlockUser(userId);
    if (status == SocialConnStatus::none) connections.onRemoveSocialConnection(userId);
    const QStringList messages { "user_cleaned", "user_favorited", "user_blocked" };
    if (const QString message = messages.value(read<int>(*answer, "status").value_or(-1)); !message.isEmpty())
        DialogMessage::show(game, { .message = message, .title = "attention" });
}

void toggleSocialConnection(Game& game, int userId, SocialConnStatus status)
{
    const bool isSo = game.the<SocialConnections>().getSocialConnStatus(userId) == status;
    updateUserSocialConnection(game.the<Service>(), userId, isSo ? SocialConnStatus::none : status);
}

Outcome<Answer<SocialInfo>> getUserSocialInfo(Game& game, int userId)
{
    return ask(game, socialInfoCommand, ServerObjectMap().put("user_id", userId));
}
