/*
 * Logs a player in by a code sent by email. Both commands share one EmailCodes, so the second can
 * check what the first sent.
 */
#include "handlers.h"

#include "server/email_codes.h"

Handler checkLogin()
{
    const auto codes = std::make_shared<EmailCodes>();
    return Handler("CheckLogin")
        .forAnybody()
        .on("CheckEmail",
            [codes](Player& player, const ServerObjectMap& request) { return codes->sendToAccount(player, request); })
        .on("CheckCode", [codes](Player& player, const ServerObjectMap& request) { return codes->logIn(player, request); });
}
