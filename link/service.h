#pragma once

#include "engine/component.h"
#include "engine/input_blocker.h"

#ifndef Q_MOC_RUN
#include "wire/server_object.h"
#endif

struct MessageContent;

/**
 * The game's side of the conversation with the server: every command goes out here, and every reply or push that bears
 * a command's name comes in here, one at a time.
 *
 * It knows no command. Each area registers what becomes of its replies, and asks for what it needs:
 *
 *     service.on("Rate", [this](const ServerObjectMap& reply) { … });
 *     service.send("PlayerData", "Rate", ServerObjectMap().put("stars", 5));
 *
 * A reply that can't be read, or a handler that fails, is logged and reported and harms nothing else. (Handlers of the
 * server that answer under their own name have a `RequestHandler` each.) A connection that is lost for good ends in a
 * message to the player and a new start.
 */
class Service : public Component {
    Q_OBJECT

public:
    explicit Service(Game& game);

#ifndef Q_MOC_RUN
    using Reply = std::function<void(const ServerObjectMap&)>;

    /** What to do with the replies to a command; the last word counts. */
    void on(const QString& command, const Reply& reply)
    {
        m_replies[command] = reply;
    }
    /** Without a command for those handlers whose name says it all. */
    void send(const QString& handler, const QString& command = {}, ServerObjectMap request = {});
#endif
    /** Keeps the player from doing anything until the reply to a command has been dealt with, or won't come. */
    void blockInputUntil(const QString& command);

    /** The error of a reply: empty when it is "none"; a reply without one counts as an error, too. */
    static QString errorOf(const ServerObjectMap& reply);

    /**
     * For an answer that no player can do anything about: reports `prefix` + `error` and starts the game again from the
     * "Loading" scene. When that doesn't help, the player says when to try next.
     */
    void unexpectedError(const QString& prefix, const QString& error);
    /** Starts again from the "Loading" scene, which brings everything up to date. */
    void reload();

protected:
    void update(double delta) override;

private:
#ifndef Q_MOC_RUN
    void receive(const QString& cmd, const ServerObjectMap& params);
    void run(const QString& command, const Reply& reply, const ServerObjectMap& params);
    void lose();
    Routine reloadAfter(MessageContent message);

    std::map<QString, Reply> m_replies;
    std::map<QString, InputBlock> m_blocks; ///< by the command whose reply ends them
    Routine m_lastWord; ///< a message that ends in a new start
#endif
    double m_pingPongTime; ///< when silence has lasted too long, in game time
    double m_pingSendTime = 0; ///< in real time, as the next one
    double m_calmAt = 0; ///< when the last unexpected error is forgotten
};
