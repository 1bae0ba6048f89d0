#include "handler.h"

#include "player.h"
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

void Handler::respond(Player& player, const ServerObjectMap& request, const QStringList& refused) const
{
    const bool knowsCommands = !m_answers.contains({});
    const QString command = knowsCommands ? request.get<QString>(commandKey) : QString();
    if (knowsCommands && command.isEmpty()) return player.send(QStringLiteral("Unknown"), {});

    const auto answer = m_answers.find(command);
    if (answer == m_answers.end() || !(m_forAnybody || player.hasAccount())) {
        qCWarning(serverLog) << "No answer to" << m_name << command << "of" << player.userName();
        return;
    }

    std::optional<ServerObjectMap> reply;
    if (refused.contains(m_name) || refused.contains(command))
        reply = ServerObjectMap().put("error", "refused");
    else
        reply = (*answer)(player, request);
    if (!request.ok()) qCWarning(serverLog) << m_name << command << "was misread:" << request.error();
    if (!reply) return;

    if (m_replies == Replies::UnderItsName) reply->put(commandKey, command);
    player.send(m_replies == Replies::UnderItsName || command.isEmpty() ? m_name : command, *reply);
}
