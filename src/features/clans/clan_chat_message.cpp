/*
 * Turns an entry of the clan chat into what the screen shows, and a message of the player into
 * what the server gets. The type decides how the content is read: as plain text, numbers, the name
 * of an announcement or JSON. Content that doesn't fit an announcement or a sticker gives no line,
 * and the caller leaves the entry out.
 */
#include "clan_chat_message.h"

#include "data/localization.h"
#include "data/server_variables.h"
#include "wire/json.h"

#include <QJsonDocument>
#include <QRegularExpression>

ServerObjectMap ClanChatMessage::wrapToServerObject() const
{
    return ServerObjectMap().put("message_type", nameOf(messageType)).put("content", content).put("uid", uid);
}

static QVariantMap challengeDetails(Game& game, const QString& content)
{
    // Any content means that the challenge is taken. If no profile can be read from it, "taken"
    // stays true and the rival is missing.
    QVariantMap details { { "taken", !content.isEmpty() } };
    if (content.isEmpty()) return details;
    if (const auto rival = read<UserProfileData>(fromJson(QJsonDocument::fromJson(content.toUtf8()).object()))) {
        details["rivalId"] = rival->id;
        details["rival"] = QVariant::fromValue(PlayerCard::of(game, *rival));
    }
    return details;
}

std::optional<ChatLine> ClanChatMessage::line(Game& game) const
{
    using Kind = ChatContent::Kind;
    // Both the card and the side on which the line stands depend on the sender.
    if (!sender) return {};
    const auto& texts = game.the<LocalizationManager>();
    const PlayerCard card = PlayerCard::of(game, *sender);
    ChatLine line { .content = { .text = content },
        .time = QDateTime::fromMSecsSinceEpoch(created, Qt::UTC),
        .senderId = sender->id,
        .id = id != 0 ? id : uid };

    if (messageType == ClanMessageType::announcement) {
        const auto type = fromName<AnnouncementType>(content);
        if (!type) return {};
        const int banTime = game.the<ServerVariables>().getValue("clan_ban_interval_sec", 1200);
        // "join" takes the text "clan_join". Each text is offered the name and the ban time,
        // whether it uses them or not.
        line.content = { Kind::notice, texts.of("clan_" + content, { card.name, texts.secToString(banTime) }) };
        line.details["good"] = type == AnnouncementType::join || type == AnnouncementType::promote;
        // It returns before the sender is set, so an announcement has neither a mark nor a role.
        return line;
    }
    if (messageType == ClanMessageType::sticker) {
        // "3_12" gives 3 and 12, while "3_" or "3_12x" gives no line.
        static const QRegularExpression form(R"(\A([0-9]+)_([0-9]+)\z)");
        const auto numbers = form.match(content);
        if (!numbers.hasMatch()) return {};
        line.content = { Kind::sticker, {}, numbers.captured(1).toInt(), numbers.captured(2).toInt() };
    } else if (messageType == ClanMessageType::master) {
        line.content = { .kind = Kind::master, .number = content.toInt() };
    } else if (messageType == ClanMessageType::challenge) {
        line.content.text = texts.getValue("clan_challenge_text");
        line.place = "Chat/ClanChallenge";
        line.details = challengeDetails(game, content);
    }

    if (card.me) {
        // An id of 0 means that the echo is still to come.
        line.mark = id != 0 ? ChatLine::Mark::delivered : ChatLine::Mark::pending;
    } else {
        line.sender = card;
        line.details["role"] = texts.getValue(nameOf(clanUserType));
    }
    return line;
}
