#pragma once

#include "command.h"
#include "engine/component.h"

/**
 * For a handler of the server whose messages bear its own name, with the command inside as "CMD".
 *
 * Its commands are asked like all others, with `.underHandler = true`. This brings what comes unasked to the right function:
 *
 *     RaceHandler::RaceHandler(Game& game)
 *         : RequestHandler(game, "Race")
 *     {
 *         on("RivalMoved", [this](const ServerObjectMap& push) { … });
 *     }
 *
 * A subclass is a single instance of the game. It turns messages into records and signals; it shows nothing.
 */
class RequestHandler : public Component {
    Q_OBJECT

public:
    const QString& requestHandlerName() const { return m_name; }

protected:
    RequestHandler(Game& game, const QString& requestHandlerName);

    using Listener = std::function<void(const ServerObjectMap&)>;
    void on(const QString& command, Listener listener);

private:
    void runCommand(const ServerObjectMap& push);

    const QString m_name;
    std::map<QString, Listener> m_commandMap;
};
