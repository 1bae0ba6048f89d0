#include "install_settings.h"

#include "server/core/configuration.h"
#include "server/core/email_codes.h"
#include "server/core/server.h"

/** Gems for the first visit to one of the game's pages elsewhere. */
static ServerObjectMap freeDice(Player& player, const ServerObjectMap& request)
{
    constexpr int pages = 2;
    const int page = request.get<qint32>("meta_value");
    if (page < 1 || page > pages) return refuse("unknown page");

    PlayerRecord record(player);
    const QString key = "item_" + QString::number(page);
    if (record.setting("FreeDice", key)) return refuse("already_collected");
    const int gems = serverVariable("social_join_reward").toInt();
    record.grant({ "gem", gems });
    return accept().put("meta_value", page).put("reward", gems).put("user_setting", record.set("FreeDice", key, "1"));
}

static std::nullopt_t setLanguage(Player& player, const ServerObjectMap& request)
{
    player.server().store().run(
        "UPDATE accounts SET language = ? WHERE id = ?", { request.get<QString>("lang"), player.id().value() });
    return std::nullopt;
}

/** Keeps a yes or no of the player: 1 or 0. The reply has nothing to say. */
static Handler::Answer keepSwitch(const QString& column, const QString& key)
{
    return [=](Player& player, const ServerObjectMap& request) {
        const bool on = request.get<qint32>(key) == 1;
        player.server().store().run("UPDATE accounts SET " + column + " = ? WHERE id = ?", { int(on), player.id().value() });
        return ServerObjectMap();
    };
}

void installSettings(Server& server)
{
    auto& codes = server.the<EmailCodes>();
    server.handler("PlayerData")
        .on("SendCode", std::bind_front(&EmailCodes::sendToNewAddress, &codes))
        .on("VerifyEmail", std::bind_front(&EmailCodes::connect, &codes))
        .on("CheckLoginEmail", std::bind_front(&EmailCodes::sendToAccount, &codes))
        .on("CheckLoginCode", std::bind_front(&EmailCodes::logIn, &codes))
        .on("FreeDice", freeDice)
        .on("SetLang", setLanguage);
    server.handler("SocialData")
        .on("SetUserChatStatus", keepSwitch("chat", "status"))
        .on("SetUserChallengeStatus", keepSwitch("challenge", "value"));
}
