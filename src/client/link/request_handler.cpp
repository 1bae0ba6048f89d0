#include "request_handler.h"

#include "engine/registry.h"
#include "link_log.h"
#include "service.h"
#include "wire/wire.h"

RequestHandler::RequestHandler(Game& game, const QString& requestHandlerName)
    : Component(game)
    , m_name(requestHandlerName)
{
    the<Service>().on(this, m_name, [this](const ServerObjectMap& push) { runCommand(push); });
}

void RequestHandler::on(const QString& command, Listener listener)
{
    registerOnce(m_commandMap, command, std::move(listener), "push");
}

void RequestHandler::runCommand(const ServerObjectMap& push)
{
    const auto command = push.get<QString>("CMD");
    qCInfo(linkLog).noquote() << "[↓RECEIVE] " + m_name + ": " + command + ' ' + Wire::dump(push);
    if (command.isEmpty())
        qCWarning(linkLog, "response doesn't have command field");
    else if (!m_commandMap.contains(command))
        qCWarning(linkLog).noquote() << "unhandled command received: " + command;
    else
        m_commandMap[command](push);
}
