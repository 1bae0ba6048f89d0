#include "install_phone.h"

#include "server/core/configuration.h"
#include "server/core/one_time_codes.h"
#include "server/core/server.h"
#include "server/core/server_log.h"
#include "server/hubs/studio/studio_identity.h"

#include <QRegularExpression>

namespace {

struct SmsDesk {
    OneTimeCodes codes;
    QHash<int, QString> proved; ///< by account: another one's number, whose code it has known
};

}

static bool isServedNumber(const QString& phone)
{
    static const QRegularExpression mobile(R"(\A09[0-9]{9}\z)");
    return mobile.match(phone).hasMatch();
}

static bool isBlockedNumber(const QString& phone)
{
    return phone.startsWith("0999");
}

static std::optional<int> ownerOfNumber(Server& server, const QString& phone)
{
    for (const auto& [account, identity] : PlayerRecord::ofAll<StudioIdentity>(server))
        if (!phone.isEmpty() && identity.phone == phone) return account;
    return {};
}

static void keepNumber(PlayerRecord player, const QString& phone)
{
    auto identity = player.load<StudioIdentity>();
    identity.phone = phone;
    player.save(identity);
}

static void sendSms(Server& server, const QString& phone)
{
    const int code
        = server.the<SmsDesk>().codes.make(phone, server.now() + serverVariable("sms_expire_milliseconds").toInt());
    qCInfo(serverLog).noquote() << "There is no SMS here. The code for" << phone << "is" << code;
}

static OneTimeCodes::Verdict useSmsCode(Server& server, const ServerObjectMap& request)
{
    return server.the<SmsDesk>().codes.use(request.get<QString>("phone_number"), request.get<qint32>("code"), server.now());
}

/** Brings an account to a device, and adds to the reply how to get into it. */
static ServerObjectMap withAccountMoved(ServerObjectMap reply, Server& server, int owner, const QString& device)
{
    const Store::Account account = server.store().moveAccount(owner, device);
    return reply.put("username", account.userName).put("password", account.password);
}

// ---- the studio account

static ServerObjectMap addPhone(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    const auto phone = request.get<QString>("phone_number");
    if (!isServedNumber(phone)) return refuse("not valid");
    if (ownerOfNumber(server, phone) == player.id()) return ServerObjectMap().put("exist", "already linked");
    sendSms(server, phone);
    return ServerObjectMap().put("ok", true).put("time", server.now());
}

static ServerObjectMap verifyPhoneCode(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    const auto phone = request.get<QString>("phone_number");
    if (const auto verdict = useSmsCode(server, request); verdict != OneTimeCodes::Verdict::Right)
        return ServerObjectMap().put("failed", verdict == OneTimeCodes::Verdict::Wrong ? "invalid_code" : "expired");
    if (isBlockedNumber(phone)) return ServerObjectMap().put("failed", "blocked");

    if (const auto owner = ownerOfNumber(server, phone); owner && owner != player.id()) {
        server.the<SmsDesk>().proved[player.id().value()] = phone;
        return ServerObjectMap().put("change_verify", true);
    }
    keepNumber(PlayerRecord(player), phone);
    return ServerObjectMap().put("ok", true).put("phone", phone);
}

static ServerObjectMap changeAccount(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    const QString proved = server.the<SmsDesk>().proved.take(player.id().value());
    if (!request.has("change")) return ServerObjectMap().put("cancel", true);
    const auto owner = ownerOfNumber(server, proved);
    if (!owner || proved != request.get<QString>("phone_number")) return refuse("not verified");
    return withAccountMoved(ServerObjectMap().put("ok", true), server, *owner, request.get<QString>("unique_id"));
}

static ServerObjectMap userAccountOf(const PlayerRecord& player)
{
    ServerObjectMap account = write(player.load<StudioIdentity>());
    account.remove("phone");
    return account.put("id", player.id());
}

static ServerObjectMap getUserAccount(Player& player, const ServerObjectMap&)
{
    const PlayerRecord record(player);
    if (record.load<StudioIdentity>().fullName.isEmpty()) return refuse("no account");
    return ServerObjectMap().put("user_account", userAccountOf(record));
}

static ServerObjectMap keepUserAccount(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    auto identity = record.load<StudioIdentity>();
    identity.fullName = request.get<QString>("full_name");
    identity.nationalId = request.get<QString>("identification_number");
    if (identity.phone.isEmpty() || identity.nationalId.size() != 10) return refuse("not valid");
    record.save(identity);
    return getUserAccount(player, request); // which refuses an empty name
}

static ServerObjectMap identityAtLogin(const PlayerRecord& player)
{
    const auto identity = player.load<StudioIdentity>();
    ServerObjectMap share;
    if (!identity.phone.isEmpty()) share.put("user_data", ServerObjectMap().put("phone", identity.phone));
    if (!identity.fullName.isEmpty()) share.put("velmora_account", userAccountOf(player));
    return share;
}

// ---- the older way

static ServerObjectMap registerPhoneNumber(Player& player, const ServerObjectMap& request)
{
    const auto phone = request.get<QString>("phone_number");
    const bool isLogin = request.get<bool>("is_login"), isTaken = ownerOfNumber(player.server(), phone).has_value();
    if (isBlockedNumber(phone)) return refuse("user is block");
    if (!isServedNumber(phone) || (isLogin && !isTaken)) return refuse("not valid");
    if (!isLogin && isTaken) return refuse("already used");
    sendSms(player.server(), phone);
    return accept();
}

static ServerObjectMap phoneVerificationCode(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    const auto phone = request.get<QString>("phone_number");
    if (const auto verdict = useSmsCode(server, request); verdict != OneTimeCodes::Verdict::Right)
        return refuse(verdict == OneTimeCodes::Verdict::Wrong ? "code not match" : "code expired");
    if (isBlockedNumber(phone)) return refuse("user is block");

    const auto owner = ownerOfNumber(server, phone);
    if (request.get<bool>("is_login"))
        return owner ? withAccountMoved(accept(), server, *owner, request.get<QString>("uniqueID")) : refuse("not valid");
    if (owner) return refuse("already used");
    keepNumber(PlayerRecord(player), phone);
    return accept();
}

static ServerObjectMap deletePhoneNumber(Player& player, const ServerObjectMap&)
{
    keepNumber(PlayerRecord(player), {});
    return accept();
}

void installPhone(Server& server)
{
    server.handler("VelmoraId")
        .underItsName()
        .on("AddPhone", addPhone)
        .on("VerifyPhoneCode", verifyPhoneCode)
        .on("ChangeAccount", changeAccount)
        .on("GetUserAccount", getUserAccount)
        .on("AddUserAccount", keepUserAccount)
        .on("EditUserAccount", keepUserAccount);
    server.handler("PlayerData")
        .on("RegisterUserPhoneNumber", registerPhoneNumber)
        .on("UserPhoneVerificationCode", phoneVerificationCode)
        .on("DeleteUserPhoneNumber", deletePhoneNumber);
    server.userData.add(identityAtLogin);

    server.forVeteran("phone",
        [](PlayerRecord& veteran) { veteran.save(StudioIdentity { "09120000001", "Vera Veteran", "1234567891" }); });
    server.options.addHelp(
        "A phone number is linked in the settings: eleven digits that begin with 09. This log tells the code.\n"
        "09120000001 is the veteran's, numbers that begin with 0999 are blocked; 1234567891 is a national id.");
}
