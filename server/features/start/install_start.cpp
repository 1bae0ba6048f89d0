#include "install_start.h"

#include "server/core/configuration.h"
#include "server/core/email_codes.h"
#include "server/core/events.h"
#include "server/core/server.h"

static constexpr int welcomeGems = 50; ///< with those of the first match, whose end no command reports
static constexpr int welcomeTickets = 10;

static const char* const startHelp = R"(What a start of the game can say, and what makes it:
  the terms                     the first start of a new player
  news                          --announcement TEXT
  a newer version               --optional-update, --forced-update
  maintenance                   --maintenance
  no network                    --cut Route, --cut Connection
  something is missing          --lose UserData, --garble Catalog
  wrong password                --refuse QuickLogin=101
  blocked                       --refuse QuickLogin=102
  suspended                     --refuse QuickLogin=103
  too many accounts             --refuse CheckDevice=105, to a new player
  the device has an account     --knows-devices, to a new player
  the connection is lost        --garble GameZone
  an unexpected error           --refuse HomeData)";

static constexpr char newOnboarding[] = "new-onboarding";

static ServerObjectMap onboarding(PlayerRecord& player)
{
    const QString value = player.server().options.isSet(newOnboarding) ? "1" : "0";
    const auto variable = ServerObjectMap().put("key", "tutorial_new_onboarding").put("value", value);
    return ServerObjectMap().put("serverVariables", ServerObjectArray().add(variable));
}

static std::optional<Store::Account> newAccount(Server& server, const QString& device, const QString& language)
{
    const auto account = server.store().createAccount(device);
    if (!account) return {};
    server.store().run("UPDATE accounts SET language = ? WHERE id = ?", { language, account->id });
    PlayerRecord record = server.record(account->id);
    record.change("gem", welcomeGems);
    record.change("ticket", welcomeTickets);
    server.tell(AccountCreated { account->id });
    return account;
}

static ServerObjectMap checkDevice(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    const auto device = request.get<QString>("uniqueID"), language = request.get<QString>("lang");
    const auto userExists = ServerObjectMap().put("userExists", true);
    if (server.situations.knowsDevices) return userExists;
    auto account = server.store().unusedAccount(device);
    if (!account) account = newAccount(server, device, language);
    if (!account) return userExists;
    return ServerObjectMap()
        .put("username", account->userName)
        .put("password", account->password)
        .put("default_gem", welcomeGems);
}

static ServerObjectMap suspendDevice(Player& player, const ServerObjectMap& request)
{
    player.server().store().releaseDevice(request.get<QString>("uniqueID"));
    return accept();
}

static ServerObjectMap quickLogin(Player& player, const ServerObjectMap& request)
{
    constexpr int wrongPassword = 101;
    const bool known
        = player.server().store().login(request.get<QString>("username"), request.get<QString>("pass")).has_value();
    return known ? ServerObjectMap() : ServerObjectMap().put("error_code", wrongPassword);
}

static ServerObjectMap userOf(Store& store, int id)
{
    QSqlQuery user = store.run("SELECT name, avatar, chat, challenge, dice_cover, email FROM accounts WHERE id = ?", { id });
    user.next();
    return ServerObjectMap()
        .put("id", id)
        .put("name", user.value(0).toString())
        .put("avatar_parts", user.value(1).toString())
        .put("chat", user.value(2).toInt())
        .put("challenge", user.value(3).toInt())
        .put("dice_cover", user.value(4).toInt())
        .put("email", user.value(5).toString());
}

static ServerObjectMap userData(Player& player, const ServerObjectMap&)
{
    Server& server = player.server();
    Store& store = server.store();
    PlayerRecord record(player);
    store.run("UPDATE accounts SET last_login = ? WHERE id = ?", { server.now(), record.id() });
    if (store.run("SELECT 1 FROM accounts WHERE id = ? AND device = 'veteran'", { record.id() }).next())
        server.makeVeteran(record.id()); // see ./play

    ServerObjectMap reply = configuration().record();
    reply.put("clock", server.now())
        .put("reload_token", configurationToken(server.today()))
        .put("test_group", "None")
        .put("user_data", userOf(store, record.id()));
    return withRequiredKeys("UserData", server.userData.of(record, reply))
        .put("user_resources", record.holdings()) // last, with whatever the shares have granted
        .put("user_settings", record.settings());
}

static std::nullopt_t agree(Player& player, const ServerObjectMap& request)
{
    PlayerRecord(player).set("Agreement", request.get<QString>("label"), QString::number(request.get<qint32>("version")));
    return std::nullopt;
}

static ServerObjectMap storePushToken(Player& player, const ServerObjectMap& request)
{
    player.server().store().run(
        "UPDATE accounts SET push_token = ? WHERE id = ?", { request.get<QString>("notif_id"), player.id().value() });
    return accept();
}

void installStart(Server& server)
{
    auto& codes = server.the<EmailCodes>();
    server.handler("Signup")
        .forAnybody()
        .on("CheckDevice", checkDevice, Handler::Refusal::Code)
        .on("SuspendDevice", suspendDevice);
    server.handler("QuickLogin").forAnybody().always(quickLogin, Handler::Refusal::Code);
    server.handler("CheckLogin")
        .forAnybody()
        .on("CheckEmail", std::bind_front(&EmailCodes::sendToAccount, &codes))
        .on("CheckCode", std::bind_front(&EmailCodes::logIn, &codes));
    server.handler("UserData").always(userData);
    server.handler("Statistics").on("Agreement", agree);
    server.handler("PlayerData").on("StoreNotifID", storePushToken);
    server.userData.add(onboarding);
    server.options.add({ newOnboarding, "Teach new players in a first tournament, not in a match with given dice." });
    server.options.addHelp(startHelp);
}
