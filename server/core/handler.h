#pragma once

#include "wire/server_object.h"

#include <QHash>
#include <functional>
#include <optional>

class Player;

/**
 * Answers the requests that are addressed to one name, command by command.
 *
 *     server.handler("PlayerData").on("Rate", [](Player& player, const ServerObjectMap& request) {
 *         PlayerRecord(player).set("Rating", "stars", QString::number(request.get<qint32>("stars")));
 *         return accept();
 *     });
 *
 * A request is kept whole or not at all. When the answer refuses, a statement fails or a key has the wrong type, all that
 * it has stored, pushed and planned is undone. Who asks is what `Player` says; a `user_id` in the request proves nothing.
 */
class Handler {
public:
    /** The reply, or nothing when there is none, or when it is sent with `Player::request`. */
    using Answer = std::function<std::optional<ServerObjectMap>(Player&, const ServerObjectMap& request)>;
    /** What a reply calls itself: the command, or this handler's name with the command in the map. */
    enum class Replies { UnderTheCommand, UnderItsName };
    /** How a command says no when the server has to: "error", the number "error_code", or "error" with "success" false. */
    enum class Refusal { Text, Code, Flag };

    explicit Handler(const QString& name, Replies replies = Replies::UnderTheCommand);

    Handler& on(const QString& command, Answer answer, Refusal refusal = Refusal::Text);
    /** For a handler that knows no commands: its name says what to do. */
    Handler& always(Answer answer, Refusal refusal = Refusal::Text) { return on({}, std::move(answer), refusal); }

    // These hold for all its commands, whichever feature says them.

    /** Also for those who are in the sign-up zone, where nobody has proved who they are. */
    Handler& forAnybody();
    Handler& underItsName();

    const QString& name() const { return m_name; }
    void respond(Player& player, const ServerObjectMap& request) const;

private:
    struct Known {
        Answer answer;
        Refusal refusal;
    };

    QString m_name;
    Replies m_replies;
    bool m_forAnybody = false;
    QHash<QString, Known> m_commands;
};

// How most replies say yes or no. Some commands take any "error" for a no, even this one: they answer without it.

inline ServerObjectMap accept()
{
    return ServerObjectMap().put("error", "none");
}

inline ServerObjectMap refuse(const QString& error)
{
    return ServerObjectMap().put("error", error);
}
