/*
 * Connects the game, the platform's web pages and its API through tokens. The game gets one from
 * GetAccessToken and opens a page with it as linkedToken; the page's script passes the same token
 * on as a Bearer header. PlatformAccounts::ownerOf turns it back into a player each time. Linking
 * or signing in answers with a fresh token, which LoginWithToken trades for the user name and
 * password of its account. Coins earned for friends wait in PlatformReferrals until the player
 * collects them.
 */
#include "install_studio.h"

#include "platform_accounts.h"
#include "platform_pages.h"
#include "server/core/events.h"
#include "server/core/http_service.h"
#include "server/core/server.h"
#include "server/core/words.h"
#include "studio_identity.h"

#include <QJsonDocument>
#include <QJsonObject>

namespace {

// Counts friends, not coins. The count is multiplied by coinsEach only when it is shown or
// collected, so a new rate also applies to rewards that are still waiting.
struct PlatformReferrals {
    static constexpr auto key = "platform_referrals";
    static constexpr int coinsEach = 50;

    int collectable = 0;

    template <class Fields> void fields(Fields& field) { field("collectable", collectable); }
};

using HttpStatus = QHttpServerResponder::StatusCode;

}

// ---- towards the game

static ServerObjectMap getAccessToken(Player& player, const ServerObjectMap&)
{
    // Each request makes another token; earlier ones stay valid until they expire. An unlinked
    // player gets one too, because the profile page needs it for linking.
    auto& accounts = player.server().the<PlatformAccounts>();
    const int id = player.id().value();
    return ServerObjectMap()
        .put("code", 200)
        .put("velmoraId", id)
        .put("token", accounts.newToken(id))
        .put("isLinked", !accounts.nameOf(id).isEmpty());
}

static ServerObjectMap loginWithToken(Player& player, const ServerObjectMap& request)
{
    const auto& accounts = player.server().the<PlatformAccounts>();
    const std::optional<int> owner = accounts.ownerOf(request.get<QString>("token"));
    // A valid token isn't enough, as unlinked players hold them as well: its owner must also have
    // a name on the platform.
    if (!owner || accounts.nameOf(*owner).isEmpty()) return ServerObjectMap().put("success", false);
    const Store::Account account = player.server().store().moveAccount(*owner, request.get<QString>("unique_id"));
    return ServerObjectMap().put("success", true).put("username", account.userName).put("password", account.password);
}

// ---- over HTTP

static ServerObjectMap wordsOf(const PlayerRecord& player)
{
    return wordsFor(player, "studio/words");
}

// Serves a page under its name. The token stands in the address, since a page that is simply
// opened can't send a header. `page` is copied into the handler, which outlives this call, while
// the server is held by reference and must outlive the handler.
static void addPlatformPage(
    Server& server, const QString& name, std::function<QString(const ServerObjectMap& words, PlayerRecord)> page)
{
    server.http().page('/' + name, [&server, page](const QHttpServerRequest& request) {
        const auto owner = server.the<PlatformAccounts>().ownerOf(request.query().queryItemValue("linkedToken"));
        const QString html = owner ? page(wordsOf(server.record(*owner)), server.record(*owner))
                                   : platformRefusalPage(wordsIn("English", "studio/words")); // whose it is isn't known
        return QHttpServerResponse("text/html", html.toUtf8(), owner ? HttpStatus::Ok : HttpStatus::Unauthorized);
    });
}

// Serves an API call in the same way, but takes the token from the Authorization header and
// answers an unknown one with a bare 401. A body that isn't a JSON object arrives as an empty
// object, so `call` has to cope with missing fields.
static void addPlatformCall(
    Server& server, const QString& name, std::function<QHttpServerResponse(PlayerRecord, const QJsonObject& body)> call)
{
    server.http().page("/api/user/" + name, [&server, call](const QHttpServerRequest& request) {
        const QString token = QString::fromUtf8(request.value("Authorization")).section("Bearer ", 1);
        const auto owner = server.the<PlatformAccounts>().ownerOf(token);
        if (!owner) return QHttpServerResponse(HttpStatus::Unauthorized);
        return call(server.record(*owner), QJsonDocument::fromJson(request.body()).object());
    });
}

/** Both answer with a token of the account that the player is to play with. */
static QHttpServerResponse linkOnPlatform(PlayerRecord player, const QJsonObject& form)
{
    auto& accounts = player.server().the<PlatformAccounts>();
    // Only the name is trimmed; spaces around a password are part of it. Signing in does the same,
    // so that both read one form alike.
    const QString name = form["name"].toString().trimmed(), password = form["password"].toString();
    if (name.isEmpty() || password.isEmpty()) return { wordsOf(player).get<QString>("nameMissing"), HttpStatus::BadRequest };
    // False stands for a name in use and for a player who has one already; both are answered with
    // 409.
    if (!accounts.link(player.id(), name, password))
        return { wordsOf(player).get<QString>("nameTaken"), HttpStatus::Conflict };
    return accounts.newToken(player.id());
}

// The new token belongs to the owner of the name, not to the player who asked. That is how
// somebody moves from a guest's account to the one they had linked.
static QHttpServerResponse signInOnPlatform(PlayerRecord player, const QJsonObject& form)
{
    auto& accounts = player.server().the<PlatformAccounts>();
    const auto owner = accounts.signIn(form["name"].toString().trimmed(), form["password"].toString());
    if (!owner) return { wordsOf(player).get<QString>("wrongPassword"), HttpStatus::Forbidden };
    return accounts.newToken(*owner);
}

// Pays all waiting rewards at once: 2 friends make 2 * 50 = 100 coins. Forgetting the record puts
// the count back to 0, so a repeated call has nothing more to pay.
static QHttpServerResponse collectReferrals(PlayerRecord player, const QJsonObject&)
{
    player.grant({ studioCoin, player.load<PlatformReferrals>().collectable * PlatformReferrals::coinsEach });
    player.forget<PlatformReferrals>();
    return HttpStatus::Ok;
}

static void servePlatform(Server& server)
{
    addPlatformPage(server, "profile", [&server](const ServerObjectMap& words, PlayerRecord player) {
        return platformProfilePage(words, server.the<PlatformAccounts>().nameOf(player.id()));
    });
    addPlatformPage(server, "shop", [&server](const ServerObjectMap& words, PlayerRecord player) {
        // `tell` hands the event back after its listeners have seen it, so the pictures are those
        // they have added. With no listener the list stays empty.
        return platformShopPage(words, player.amount(studioCoin), server.tell(ShopWindowDressed {}).pictures);
    });
    addPlatformPage(server, "referral", [](const ServerObjectMap& words, PlayerRecord player) {
        const int collectable = player.load<PlatformReferrals>().collectable;
        return platformReferralPage(words, player.id(), collectable, PlatformReferrals::coinsEach);
    });

    addPlatformCall(server, "get-coin", [](PlayerRecord player, const QJsonObject&) {
        return QJsonObject { { "resourceId", ServerResource::find(studioCoin)->id },
            { "amount", player.amount(studioCoin) } };
    });
    // Answers with the number of friends as plain text, not with the coins they are worth.
    addPlatformCall(server, "referral-collectable-accounts-count", [](PlayerRecord player, const QJsonObject&) {
        return QString::number(player.load<PlatformReferrals>().collectable);
    });
    addPlatformCall(server, "link", linkOnPlatform);
    addPlatformCall(server, "sign-in", signInOnPlatform);
    addPlatformCall(server, "collect", collectReferrals);
}

void installStudio(Server& server)
{
    // The tables come first: linking, signing in and every token read or write them.
    server.the<PlatformAccounts>().addTables();
    server.handler("VelmoraPlatform")
        .underItsName()
        .on("GetAccessToken", getAccessToken)
        .on("LoginWithToken", loginWithToken, Handler::Refusal::Flag);
    servePlatform(server);
    // Saving replaces the whole record, so the new count is built from the stored one.
    server.on<FriendBrought>([&server](const FriendBrought& it) {
        PlayerRecord player = server.record(it.player);
        player.save(PlatformReferrals { player.load<PlatformReferrals>().collectable + 1 });
    });

    server.options.add({ "veteran-password", "The veteran's password on the studio's platform.", "word", "veteran" });
    server.forVeteran("studio", [&server](PlayerRecord& veteran) {
        // Linking changes nothing when the veteran is linked already, so a different
        // veteran-password then has no effect on the stored one.
        server.the<PlatformAccounts>().link(veteran.id(), "veteran", server.options.value("veteran-password"));
        veteran.save(PlatformReferrals { 2 });
    });
    server.options.addHelp(
        "The studio's platform is behind the coins of the home page, and under ☰. The veteran is linked to it, "
        "and has two friends' rewards waiting there. Any other player can sign in to that account: its name and its "
        "password are \"veteran\".");
}
