#include "chat_message.h"

#include "data/localization.h"
#include "data/network_time.h"
#include "data/unix_time.h"
#include "data/user_data.h"
#include "wire/json.h"

#include <QRegularExpression>

namespace {

struct ChatData {
    int sender = -1;
    QString type, message;
    qint64 created = 0; ///< milliseconds
    int hash = -1;

    template <class Fields> void fields(Fields& field)
    {
        field(required("sender_id"), sender);
        field("type", type);
        field("message", message);
        field("created", created);
        field("message_hash", hash);
    }
};

}

ChatMessage ChatMessage::of(Game& game, const ChatContent& content)
{
    ChatMessage said { game.the<UserData>().userID(), MessageType::message, content.text, game.the<NetworkTime>().now() };
    if (content.kind == ChatContent::Kind::sticker) {
        said.type = MessageType::sticker;
        said.message = QString("%1*%2").arg(content.pack).arg(content.number);
    } else if (content.kind == ChatContent::Kind::master) {
        said.type = MessageType::master;
        said.message = QString::number(content.number);
    }
    return said;
}

std::optional<ChatMessage> ChatMessage::createFrom(const ServerObjectMap& chatData)
{
    if (const auto data = read<ChatData>(chatData.record())) {
        const ChatMessage message { data->sender, fromName<MessageType>(data->type).value_or(MessageType::message),
            data->message, fromUnixTime(data->created), data->hash };
        if (message.isReadable()) return message;
    }
    logBad("a chat message can't be read");
    return {};
}

ServerObjectMap ChatMessage::wrapToServerObject() const
{
    return ServerObjectMap()
        .put("message_hash", messageHash)
        .put("sender_id", userId)
        .put("type", nameOf(type))
        .put("message", message)
        .put("created", time.toSecsSinceEpoch()); // it comes in milliseconds, but leaves in seconds
}

bool ChatMessage::isReadable() const
{
    static const QRegularExpression sticker(R"(\A[0-9]{1,9}\*[0-9]{1,9}\z)"), master(R"(\A[0-9]{1,9}\z)");
    if (type == MessageType::sticker) return sticker.match(message).hasMatch();
    if (type == MessageType::master) return master.match(message).hasMatch();
    return type == MessageType::message || clanRequest();
}

std::optional<JoinClanRequestMessage> ChatMessage::clanRequest() const
{
    if (type != MessageType::join_clan_request) return {};
    // Earlier versions stored it with a backslash before each quote
    for (const QString& form : { message, QString(message).replace("\\\"", "\"") }) {
        const std::optional<ServerValue> json = fromJsonText(form.toUtf8());
        if (const auto* map = json ? std::get_if<ServerObjectMap>(&*json) : nullptr)
            return read<JoinClanRequestMessage>(*map);
    }
    return {};
}

ChatLine ChatMessage::line(Game& game) const
{
    using Kind = ChatContent::Kind;
    ChatLine line { .content = { .text = message }, .time = time, .senderId = userId, .id = messageHash };
    if (type == MessageType::sticker) {
        line.content = { Kind::sticker, {}, message.section('*', 0, 0).toInt(), message.section('*', 1).toInt() };
    } else if (type == MessageType::master) {
        line.content = { .kind = Kind::master, .number = message.toInt() };
    } else if (const auto request = clanRequest()) {
        const char* key = request->isInvite ? "clan_invite_message_title" : "clan_req_message_title";
        line.content.text = game.the<LocalizationManager>().of(key, { request->clanName });
        line.place = "Chat/ClanRequest";
        line.details
            = { { "requestId", request->requestId }, { "clanId", request->clanId }, { "isInvite", request->isInvite } };
    }
    return line;
}

QString ChatMessage::getDisplayMessage(Game& game) const
{
    const auto& texts = game.the<LocalizationManager>();
    if (type == MessageType::sticker) return texts.getValue("sticker");
    return type == MessageType::join_clan_request ? texts.getValue("join_clan_request_message") : message;
}
