#include "handler.h"

#include "server.h"
#include "server_log.h"

static const QString commandKey = QStringLiteral("CMD");

Handler::Handler(const QString& name, Replies replies)
    : m_name(name)
    , m_replies(replies)
{
}

Handler& Handler::on(const QString& command, Answer answer, Refusal refusal)
{
    if (m_commands.contains(command)) broughtTwice("command", m_name + ' ' + command);
    m_commands.insert(command, { std::move(answer), refusal });
    return *this;
}

Handler& Handler::forAnybody()
{
    m_forAnybody = true;
    return *this;
}

Handler& Handler::underItsName()
{
    m_replies = Replies::UnderItsName;
    return *this;
}

/** The error that a developer wants to see instead of the answer: "CheckCode" or "CheckCode=code expired". */
static std::optional<QString> refusalOf(const QString& name, const QStringList& refused)
{
    for (const QString& refusal : refused)
        if (!name.isEmpty() && refusal.section('=', 0, 0) == name) return refusal.section('=', 1);
    return {};
}

static ServerObjectMap refusalIn(Handler::Refusal form, const QString& error)
{
    if (form == Handler::Refusal::Code) return ServerObjectMap().put("error_code", error.toInt());
    ServerObjectMap reply = refuse(error.isEmpty() ? "refused" : error);
    return form == Handler::Refusal::Flag ? reply.put("success", false) : reply;
}

static bool saysNo(const ServerObjectMap& reply)
{
    if (reply.has("error_code") || reply.has("reject")) return true;
    return reply.has("error") && reply.record().get<QString>("error") != "none";
}

void Handler::respond(Player& player, const ServerObjectMap& request) const
{
    const bool knowsCommands = !m_commands.contains({});
    const QString command = knowsCommands ? request.get<QString>(commandKey) : QString();
    if (knowsCommands && command.isEmpty()) return player.send(QStringLiteral("Unknown"), {});

    const auto known = m_commands.find(command);
    if (known == m_commands.end() || !(m_forAnybody || player.hasAccount())) {
        qCWarning(serverLog) << "No answer to" << m_name << command << "of" << player.userName();
        return;
    }

    Server& server = player.server();
    std::optional<QString> error = refusalOf(command, server.situations.refused);
    if (!error) error = refusalOf(m_name, server.situations.refused);
    std::optional<ServerObjectMap> reply;
    if (!error) {
        Store& store = server.store();
        store.transact([&] {
            reply = known->answer(player, request);
            if (!request.ok()) store.fail(m_name + ' ' + command + " was misread: " + request.error());
            return !(reply && saysNo(*reply));
        });
        if (!store.error().isEmpty()) error = "server_error";
    }
    if (error) reply = refusalIn(known->refusal, *error);
    if (!reply) return;

    if (m_replies == Replies::UnderItsName) reply->put(commandKey, command);
    player.send(m_replies == Replies::UnderItsName || command.isEmpty() ? m_name : command, *reply, player.request());
}
