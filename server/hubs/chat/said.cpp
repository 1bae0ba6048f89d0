#include "said.h"

#include "server/core/server.h"
#include "server/core/words.h"
#include "server/hubs/stickers/owned_stickers.h"

#include <QRegularExpression>

Said Said::by(const PlayerRecord& player, const ServerObjectMap& chatData)
{
    return { player.id(), chatData.get<QString>("type"), chatData.get<QString>("message"), player.server().now(),
        chatData.get<qint32>("message_hash") };
}

QString Said::flaw(Server& server) const
{
    static const QRegularExpression text(R"(\A(?=.*\S)\P{Cc}{1,300}\z)"), sticker(R"(\A([0-9]{1,4})\*[0-9]{1,2}\z)"),
        master(R"(\A[0-9]{1,4}\z)");
    const PlayerRecord player = server.record(sender);
    if (const auto named = sticker.match(message); type == "sticker" && named.hasMatch())
        return player.load<OwnedStickers>().has(named.captured(1).toInt()) ? "" : "sticker_not_owned";
    if (type == "master" && master.match(message).hasMatch())
        return player.has("diceMaster", message.toInt()) ? "" : "master_not_owned";
    return type == "message" && text.match(message).hasMatch() ? "" : "invalid_message";
}

QString smallTalk(const PlayerRecord& listener, const QString& kind)
{
    const auto lines = wordsFor(listener, "chat/small_talk").get<ServerObjectArray>(kind);
    return lines.get<QString>(listener.server().random().bounded(lines.size()));
}
