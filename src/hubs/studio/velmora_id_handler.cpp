/*
 * Sends the requests about phone, addresses and personal data, and books what the replies bring.
 * Each method builds the request's keys and asks with one of the static commands, most of which
 * carry a booking function. These write into `UserVelmoraIdManager`, except the one for a changed
 * account, which signs in anew. The caller gets the answer back and, for the phone commands, reads
 * it with `PhoneVerdict`.
 */
#include "velmora_id_handler.h"

#include "engine/device.h"
#include "velmora_platform_handler.h"

PhoneVerdict PhoneVerdict::of(const ServerObjectMap& reply)
{
    const std::pair<const char*, Kind> keys[] = { { "ok", Ok }, { "exist", Exist }, { "failed", Failed },
        { "change_verify", ChangeVerify }, { "cancel", Cancel } };
    // The first key that is there decides, in the order of the table: a reply with both "ok" and
    // "cancel" is `Ok`. Without any of them the verdict stays `Error`.
    for (const auto& [key, kind] : keys)
        if (reply.has(key)) return { kind, reply.record().get<QString>("failed") };
    return {};
}

// The terms that the commands here share. The defaults suit a change the player waits for; plain
// reads pass `Wait::None`, and the phone commands `NoTest`, because their outcome is told by keys
// that `PhoneVerdict` looks for.
static CommandTerms idTerms(
    const QString& name, ErrorTest test = ErrorTest::ErrorPresent, Wait wait = Wait::Indicator, bool onlyLoginTells = false)
{
    return {
        .handler = "VelmoraId",
        .name = name,
        .underHandler = true,
        .test = test,
        .otherwise = Unexpected::Tell,
        .wait = wait,
        .onlyLoginTells = onlyLoginTells,
    };
}

// ---- the phone number

static void bookVerifiedPhone(Game& game, const ServerObjectMap& reply, const ServerObjectMap&)
{
    // Takes the number from the reply, not from the request, and leaves the old one unless the
    // code was accepted.
    if (reply.has("ok")) game.the<UserVelmoraIdManager>().setPhone(reply.get<QString>("phone"));
}

static void bookOtherAccount(Game& game, const ServerObjectMap& reply, const ServerObjectMap&)
{
    // Stores the other account's credentials and reloads the service, so the game goes on as that
    // account.
    if (reply.has("ok")) onUserSignIn(game, reply);
}

static const Command<> addPhoneCommand { idTerms("AddPhone", ErrorTest::NoTest) };
static const Command<> verifyPhoneCommand {
    idTerms("VerifyPhoneCode", ErrorTest::NoTest, Wait::Indicator, true),
    bookVerifiedPhone,
};
static const Command<> changeAccountCommand { idTerms("ChangeAccount", ErrorTest::NoTest), bookOtherAccount };
// Has the same server name as the command above, but books nothing and shows no indicator:
// declining must not sign anyone in.
static const Command<> keepAccountCommand { idTerms("ChangeAccount", ErrorTest::NoTest, Wait::None) };

static ServerObjectMap phoneOnThisDevice(Game& game, const QString& phone)
{
    // Returns a map that callers extend with their own keys, such as "code" or "change".
    return ServerObjectMap().put("phone_number", phone).put("unique_id", game.the<Device>().id());
}

Outcome<Answer<>> VelmoraIdHandler::addPhone(const QString& phone)
{
    return ask(m_game, addPhoneCommand, ServerObjectMap().put("phone_number", phone));
}

Outcome<Answer<>> VelmoraIdHandler::verifyPhoneCode(int code, const QString& phone)
{
    return ask(m_game, verifyPhoneCommand, phoneOnThisDevice(m_game, phone).put("code", code));
}

Outcome<Answer<>> VelmoraIdHandler::changeAccount(bool change, const QString& phone)
{
    ServerObjectMap keys = phoneOnThisDevice(m_game, phone);
    // The key is left out altogether when declining; sending it with a false value would still
    // make it present.
    if (change) keys.put("change", nullptr); // it counts by being there
    return ask(m_game, change ? changeAccountCommand : keepAccountCommand, keys);
}

// ---- addresses

static void bookAddresses(Game& game, const ServerObjectMap& reply, const ServerObjectMap&)
{
    // Replaces the whole list and marks it as asked for, even when the reply brings no address.
    game.the<UserVelmoraIdManager>().setAddresses(readEach<VelmoraAddressData>(reply, "addresses"));
}

static void bookAddress(Game& game, const ServerObjectMap& reply, const ServerObjectMap& request)
{
    // One function books both commands, and the request tells them apart: only an edit carries
    // "address_id", and its reply has the address under another key.
    const auto address = read<VelmoraAddressData>(reply, request.has("address_id") ? "updated_address" : "new_address");
    if (address) game.the<UserVelmoraIdManager>().keepAddress(*address);
}

static void bookRemovedAddress(Game& game, const ServerObjectMap& reply, const ServerObjectMap&)
{
    // Goes by the id that the server confirms; a reply without one leaves the addresses alone.
    if (const auto id = read<int>(reply, "address_id")) game.the<UserVelmoraIdManager>().removeAddress(*id);
}

static const Command<> getAddressesCommand { idTerms("GetAddresses", ErrorTest::ErrorPresent, Wait::None), bookAddresses };
static const Command<> addAddressCommand { idTerms("AddAddress"), bookAddress };
static const Command<> editAddressCommand { idTerms("EditAddress"), bookAddress };
static const Command<> removeAddressCommand { idTerms("RemoveAddress"), bookRemovedAddress };

/** The receiver's name goes out with a hyphen, and comes back with an underscore. */
static ServerObjectMap keysOf(const VelmoraAddressData& address)
{
    return ServerObjectMap()
        .put("address", address.address)
        .put("receiver-name", address.receiverName)
        .put("postal_code", address.postalCode)
        .put("phone", address.phoneNumber);
}

Outcome<Answer<>> VelmoraIdHandler::getUserAddresses()
{
    return ask(m_game, getAddressesCommand);
}

Outcome<Answer<>> VelmoraIdHandler::addAddress(const VelmoraAddressData& address)
{
    return ask(m_game, addAddressCommand, keysOf(address));
}

Outcome<Answer<>> VelmoraIdHandler::editAddress(int id, const VelmoraAddressData& address)
{
    // The added id is also what makes `bookAddress` look for "updated_address", so it must stay in
    // the request.
    return ask(m_game, editAddressCommand, keysOf(address).put("address_id", id));
}

Outcome<Answer<>> VelmoraIdHandler::removeAddress(int id)
{
    return ask(m_game, removeAddressCommand, ServerObjectMap().put("address_id", id));
}

// ---- name and national id

static void bookUserAccount(Game& game, const ServerObjectMap& reply, const ServerObjectMap&)
{
    // Shared by reading, adding and editing, as all three answer under the same key. If it is
    // missing, the known account stays.
    if (const auto account = read<VelmoraUserAccount>(reply, "user_account"))
        game.the<UserVelmoraIdManager>().setAccount(*account);
}

static const Command<> getAccountCommand { idTerms("GetUserAccount", ErrorTest::ErrorPresent, Wait::None), bookUserAccount };
static const Command<> addAccountCommand { idTerms("AddUserAccount"), bookUserAccount };
static const Command<> editAccountCommand { idTerms("EditUserAccount"), bookUserAccount };

static ServerObjectMap keysOf(const QString& fullName, const QString& nationalId)
{
    return ServerObjectMap().put("full_name", fullName).put("identification_number", nationalId);
}

Outcome<Answer<>> VelmoraIdHandler::getUserAccount()
{
    return ask(m_game, getAccountCommand);
}

Outcome<Answer<>> VelmoraIdHandler::addUserAccount(const QString& fullName, const QString& nationalId)
{
    return ask(m_game, addAccountCommand, keysOf(fullName, nationalId));
}

Outcome<Answer<>> VelmoraIdHandler::editUserAccount(const QString& fullName, const QString& nationalId)
{
    // Sends both values, not just the one that was edited.
    return ask(m_game, editAccountCommand, keysOf(fullName, nationalId));
}
