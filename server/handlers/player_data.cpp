/*
 * Changes what is kept about a player: name, avatar, language, rating, push token and email. The
 * handler at the end ties each command to its answer, and the longer answers have functions of
 * their own. Avatar parts are priced by the configuration and paid in gems, some of which freeDice
 * gives away. Each answer runs in the transaction that respond opens, and none is open to players
 * without an account.
 */
#include "handlers.h"

#include "server/configuration.h"
#include "server/email_codes.h"
#include "server/local_server.h"
#include "server/player_record.h"
#include "wire/fields.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <QRegularExpression>

namespace {

struct AvatarPart {
    int id = -1;
    QString type;
    int number = 0;
    int price = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("type"), type);
        field(required("no"), number);
        // A part without a price stays at 0 and so counts as free.
        field("price", price);
    }
};

}

static ServerObjectMap setName(Player& player, const ServerObjectMap& request)
{
    static const QRegularExpression decent("^[\\p{L}\\p{N} ]{1,20}$");
    // Trims and joins spaces before the check, so "  Ann   Lee " is kept as "Ann Lee", and a name
    // of spaces alone is refused as empty.
    const QString name = request.get<QString>("name").simplified();
    if (!decent.match(name).hasMatch()) return refuse("inappropriate_name");
    player.server().store().run("UPDATE accounts SET name = ? WHERE id = ?", { name, player.id().value() });
    return accept().put("name", name);
}

/** The avatar that a player wears, as the text in which it travels: {"F": 1, …}, each part by its first letter. */
static QString wear(Store& store, int id, const std::vector<AvatarPart>& parts)
{
    QSqlQuery user = store.run("SELECT avatar FROM accounts WHERE id = ?", { id });
    user.next();
    QJsonObject avatar = QJsonDocument::fromJson(user.value(0).toByteArray()).object();
    for (const AvatarPart& part : parts) {
        avatar.remove("C"); // a complete one would hide it
        // With {"F":1,"H":2}, a part numbered 5 whose type starts with H gives {"F":1,"H":5}. Of
        // two parts with the same letter the later one stays.
        avatar[part.type.left(1)] = part.number;
    }
    const QString text = QJsonDocument(avatar).toJson(QJsonDocument::Compact);
    store.run("UPDATE accounts SET avatar = ? WHERE id = ?", { text, id });
    return text;
}

static ServerObjectMap setAvatarPart(Player& player, const ServerObjectMap& request)
{
    const auto ids = request.get<std::vector<qint32>>("ids");
    std::vector<AvatarPart> parts = readEach<AvatarPart>(configuration(), "avatars");
    // Goes through the configuration, not the request: unknown ids drop out, and an id sent twice
    // is worn and paid for once.
    std::erase_if(parts, [&](const AvatarPart& part) { return std::ranges::find(ids, part.id) == ids.end(); });

    PlayerRecord record(player);
    ServerObjectArray selected, purchased;
    int price = 0;
    for (const AvatarPart& part : parts) {
        const ServerObjectMap chosen = ServerObjectMap().put("type", part.type).put("index", part.number);
        selected.add(chosen);
        // Parts that are free or already owned are worn without being bought.
        if (part.price == 0 || record.has("avatar", part.id)) continue;
        purchased.add(ServerObjectMap(chosen).put("id", part.id).put("price", part.price));
        price += part.price;
    }
    // Paid in one sum before anything is collected or worn, so a refusal leaves the avatar as it
    // was. Parts for 5 and 10 gems, the first already owned, cost 10.
    if (!record.change("gem", -price)) return refuse("not_enough_gem");
    for (const ServerObjectMap& part : purchased.maps())
        record.collect("avatar", part.get<qint32>("id"));
    return accept()
        .put("avatar", wear(player.server().store(), player.id().value(), parts))
        .put("selectedParts", selected)
        .put("purchasedParts", purchased);
}

/** Gems for the first visit to one of the game's pages elsewhere. */
static ServerObjectMap freeDice(Player& player, const ServerObjectMap& request)
{
    constexpr int gems = 10, pages = 2;
    const int page = request.get<qint32>("meta_value");
    if (page < 1 || page > pages) return refuse("unknown page");

    PlayerRecord record(player);
    const QString key = "item_" + QString::number(page);
    // The setting written below marks the page as visited: page 2 leaves "item_2", and a second
    // request for it finds that and gets no gems.
    for (const ServerObjectMap& known : record.settings().maps())
        if (known.get<QString>("type") == "FreeDice" && known.get<QString>("key") == key) return refuse("already_collected");
    record.set("FreeDice", key, "1");
    record.change("gem", gems);
    return accept()
        .put("meta_value", page)
        .put("reward", gems)
        .put("user_setting", ServerObjectMap().put("type", "FreeDice").put("key", key).put("value", "1"));
}

Handler playerData()
{
    // One EmailCodes serves the four email commands, so that a code is checked by the object that
    // sent it. The one in checkLogin is separate.
    const auto codes = std::make_shared<EmailCodes>();
    return Handler("PlayerData")
        .on("SendCode",
            [codes](Player& player, const ServerObjectMap& request) { return codes->sendToNewAddress(player, request); })
        .on("VerifyEmail",
            [codes](Player& player, const ServerObjectMap& request) { return codes->connect(player, request); })
        .on("CheckLoginEmail",
            [codes](Player& player, const ServerObjectMap& request) { return codes->sendToAccount(player, request); })
        .on("CheckLoginCode",
            [codes](Player& player, const ServerObjectMap& request) { return codes->logIn(player, request); })
        .on("FreeDice", freeDice)
        .on("SetName", setName)
        .on("SetAvatarPart", setAvatarPart)
        .on("SetLang",
            [](Player& player, const ServerObjectMap& request) {
                player.server().store().run(
                    "UPDATE accounts SET language = ? WHERE id = ?", { request.get<QString>("lang"), player.id().value() });
                // No reply goes out for this command.
                return std::nullopt;
            })
        .on("Rate",
            [](Player& player, const ServerObjectMap& request) {
                PlayerRecord(player).set("Rating", "stars", QString::number(request.get<qint32>("stars")));
                return accept();
            })
        .on("StoreNotifID", [](Player& player, const ServerObjectMap& request) {
            player.server().store().run("UPDATE accounts SET push_token = ? WHERE id = ?",
                { request.get<QString>("notif_id"), player.id().value() });
            return accept();
        });
}
