#pragma once

#include "wire/server_object.h"

#include <QHash>
#include <functional>
#include <optional>

class Player;

/**
 * Answers the requests that are addressed to one name, command by command.
 *
 *     Handler playerData()
 *     {
 *         return Handler("PlayerData").on("Rate", [](Player& player, const ServerObjectMap& request) {
 *             PlayerRecord(player).set("Rating", "stars", QString::number(request.get<qint32>("stars")));
 *             return accept();
 *         });
 *     }
 *
 * Who asks is what `Player` says; a `user_id` in the request proves nothing.
 */
class Handler {
public:
    /** The reply, or nothing when the answer has sent itself, or will. */
    using Answer = std::function<std::optional<ServerObjectMap>(Player&, const ServerObjectMap& request)>;
    /** What a reply calls itself: the command, or this handler's name with the command in the map. */
    enum class Replies { UnderTheCommand, UnderItsName };

    explicit Handler(const QString& name, Replies replies = Replies::UnderTheCommand);

    Handler& on(const QString& command, Answer answer);
    /** For a handler that knows no commands: its name says what to do. */
    Handler& always(Answer answer) { return on({}, std::move(answer)); }
    /** Also for those who are in the sign-up zone, where nobody has proved who they are. */
    Handler& forAnybody();

    const QString& name() const { return m_name; }
    void respond(Player& player, const ServerObjectMap& request, const QStringList& refused) const;

private:
    QString m_name;
    Replies m_replies;
    bool m_forAnybody = false;
    QHash<QString, Answer> m_answers;
};
