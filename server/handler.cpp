/*
 * Takes a request to the answer registered for its command and sends the reply. First respond
 * settles the command, then whether the player may ask, then whether a listed refusal replaces the
 * answer; only after that does the answer run, inside a transaction.
 */
#include "handler.h"

#include "local_server.h"
#include "server_log.h"

static const QString commandKey = QStringLiteral("CMD");

Handler::Handler(const QString& name, Replies replies)
    : m_name(name)
    , m_replies(replies)
{
}

Handler& Handler::on(const QString& command, Answer answer)
{
    m_answers.insert(command, std::move(answer));
    return *this;
}

Handler& Handler::forAnybody()
{
    m_forAnybody = true;
    return *this;
}

/** The error that a developer wants to see instead of the answer: "CheckCode" or "CheckCode=code expired". */
static std::optional<QString> refusalOf(const QString& name, const QStringList& refused)
{
    for (const QString& refusal : refused)
        if (!name.isEmpty() && refusal.section('=', 0, 0) == name) return refusal.section('=', 1);
    return {};
}

void Handler::respond(Player& player, const ServerObjectMap& request, const QStringList& refused) const
{
    // An answer given to always is registered under the empty command; the request's own command
    // is then ignored.
    const bool knowsCommands = !m_answers.contains({});
    const QString command = knowsCommands ? request.get<QString>(commandKey) : QString();
    if (knowsCommands && command.isEmpty()) return player.send(QStringLiteral("Unknown"), {});

    const auto answer = m_answers.find(command);
    if (answer == m_answers.end() || !(m_forAnybody || player.hasAccount())) {
        qCWarning(serverLog) << "No answer to" << m_name << command << "of" << player.userName();
        return;
    }

    std::optional<QString> error = refusalOf(command, refused);
    if (!error) error = refusalOf(m_name, refused);
    std::optional<ServerObjectMap> reply;
    if (error) { // some replies say no with a text, some with a number
        // "QuickLogin=101" gives the text "101" and the number 101; "QuickLogin" alone gives
        // "refused" and 0.
        reply = ServerObjectMap().put("error", error->isEmpty() ? "refused" : *error).put("error_code", error->toInt());
    } else {
        const Transaction transaction(player.server().store());
        reply = (*answer)(player, request);
    }
    // Asked after the answer has read its fields, so that misreadings there are reported too.
    if (!request.ok()) qCWarning(serverLog) << m_name << command << "was misread:" << request.error();
    if (!reply) return;

    if (m_replies == Replies::UnderItsName) reply->put(commandKey, command);
    // The User handler replies as "User" with the command in the map, PlayerData as "SetName", and
    // HomeData, which has no command, by its own name.
    player.send(m_replies == Replies::UnderItsName || command.isEmpty() ? m_name : command, *reply);
}
