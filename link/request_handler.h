#pragma once

#include "engine/component.h"

#include <QHash>

#ifndef Q_MOC_RUN
#include "wire/server_object.h"
#endif

/**
 * Speaks with one handler of the server: sends it commands and brings each of its replies to the right function.
 *
 *     class UserRequestHandler : public RequestHandler {
 *         Q_OBJECT
 *     public:
 *         explicit UserRequestHandler(Game& game)
 *             : RequestHandler(game, "User")
 *         {
 *             on("GetUserGames", &UserRequestHandler::receiveGames);
 *         }
 *         void getUserActiveGames()
 *         {
 *             send(createCommand("GetUserGames"));
 *         }
 *     private:
 *         void receiveGames(const ServerObjectMap& reply); // pushes of the server come the same way
 *     };
 *
 * A subclass is a single instance of the game. It turns replies into records and signals; it shows nothing.
 */
class RequestHandler : public Component {
    Q_OBJECT

public:
    const QString& requestHandlerName() const { return m_name; }

protected:
    RequestHandler(Game& game, const QString& requestHandlerName);

#ifndef Q_MOC_RUN
    using Reply = std::function<void(const ServerObjectMap&)>;

    /** What to do with the replies to a command; the last word counts. */
    void on(const QString& command, Reply reply)
    {
        m_commandMap.insert(command, std::move(reply));
    }
    template <class Handler> void on(const QString& command, void (Handler::*reply)(const ServerObjectMap&))
    {
        on(command, [this, reply](const ServerObjectMap& map) { (static_cast<Handler*>(this)->*reply)(map); });
    }

    /** A new request. */
    static ServerObjectMap createCommand(const QString& command);
    void send(const ServerObjectMap& request);

private:
    void receive(const QString& cmd, const ServerObjectMap& params);
    void runCommand(const ServerObjectMap& reply);

    const QString m_name;
    QHash<QString, Reply> m_commandMap;
#endif
};
