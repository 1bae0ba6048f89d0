#include "request_handler.h"

#include "link_log.h"
#include "realtime_server_manager.h"
#include "wire/wire.h"

static const QString commandKey = QStringLiteral("CMD");

RequestHandler::RequestHandler(Game& game, const QString& requestHandlerName)
    : Component(game)
    , m_name(requestHandlerName)
{
    connect(&the<RealtimeServerManager>(), &RealtimeServerManager::extensionResponse, this, &RequestHandler::receive);
}

ServerObjectMap RequestHandler::createCommand(const QString& command)
{
    return ServerObjectMap().put(commandKey, command);
}

void RequestHandler::send(const ServerObjectMap& request)
{
    const auto command = request.get<QString>(commandKey);
    qCInfo(linkLog).noquote() << "[↑SEND] " + m_name + ": " + command + ' ' + Wire::dump(request);
    the<RealtimeServerManager>().send(m_name, request);
}

void RequestHandler::receive(const QString& cmd, const ServerObjectMap& params)
{
    if (cmd != m_name) return;
    const ServerObjectMap reply = params.record();
    qCInfo(linkLog).noquote() << "[↓RECEIVE] " + cmd + ": " + reply.get<QString>(commandKey) + ' ' + Wire::dump(reply);
    runCommand(reply);
}

void RequestHandler::runCommand(const ServerObjectMap& reply)
{
    const auto command = reply.get<QString>(commandKey);
    if (command.isEmpty())
        qCWarning(linkLog, "response doesn't have command field");
    else if (!m_commandMap.contains(command))
        qCWarning(linkLog).noquote() << "unhandled command received: " + command;
    else
        m_commandMap[command](reply);
}
