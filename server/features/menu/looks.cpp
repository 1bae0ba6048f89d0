#include "looks.h"

#include "server/core/avatar_parts.h"
#include "server/core/events.h"
#include "server/core/server.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <QRegularExpression>

ServerObjectMap answerSetName(Player& player, const ServerObjectMap& request)
{
    static const QRegularExpression decent("^[\\p{L}\\p{N} ]{1,20}$");
    const QString name = request.get<QString>("name").simplified();
    if (!decent.match(name).hasMatch() || name.contains("admin", Qt::CaseInsensitive)) return refuse("inappropriate_name");
    player.server().store().run("UPDATE accounts SET name = ? WHERE id = ?", { name, player.id().value() });
    player.server().tell(LooksChanged { player.id().value(), LooksChanged::Name });
    return accept().put("name", name);
}

/** The avatar that a player wears, as the text in which it travels: {"F": 1, …}, each part by its first letter. */
static QString wear(Store& store, int id, const std::vector<ServerAvatarPart>& parts)
{
    QSqlQuery user = store.run("SELECT avatar FROM accounts WHERE id = ?", { id });
    user.next();
    QJsonObject avatar = QJsonDocument::fromJson(user.value(0).toByteArray()).object();
    for (const ServerAvatarPart& part : parts) {
        avatar.remove("C"); // a complete one would hide it
        avatar[part.type.left(1)] = part.number;
    }
    const QString text = QJsonDocument(avatar).toJson(QJsonDocument::Compact);
    store.run("UPDATE accounts SET avatar = ? WHERE id = ?", { text, id });
    return text;
}

ServerObjectMap answerSetAvatarPart(Player& player, const ServerObjectMap& request)
{
    const auto ids = request.get<std::vector<qint32>>("ids");
    std::vector<ServerAvatarPart> parts = ServerAvatarPart::all();
    std::erase_if(parts, [&](const ServerAvatarPart& part) { return std::ranges::find(ids, part.id) == ids.end(); });

    PlayerRecord record(player);
    ServerObjectArray selected, purchased;
    int price = 0;
    for (const ServerAvatarPart& part : parts) {
        if (part.level > record.level() && !record.has("avatar", part.id)) return refuse("low_level");
        const ServerObjectMap chosen = ServerObjectMap().put("type", part.type).put("index", part.number);
        selected.add(chosen);
        if (part.price == 0 || record.has("avatar", part.id)) continue;
        purchased.add(ServerObjectMap(chosen).put("id", part.id).put("price", part.price));
        price += part.price;
    }
    if (!record.charge("gem", price)) return refuse("not_enough_gem");
    for (const ServerObjectMap& part : purchased.maps())
        record.grant({ "avatar", part.get<qint32>("id") });
    const QString avatar = wear(player.server().store(), record.id(), parts);
    player.server().tell(LooksChanged { record.id(), LooksChanged::Avatar });
    return accept().put("avatar", avatar).put("selectedParts", selected).put("purchasedParts", purchased);
}
