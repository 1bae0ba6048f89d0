#pragma once

#include "command.h"
#include "engine/component.h"
#include "engine/input_blocker.h"

#include <map>

struct MessageContent;

/**
 * The game's side of the conversation with the server: every request goes out here (see `ask` in command.h), and every
 * reply and push comes in here, one at a time. It knows no command.
 *
 * What answers no request is a push:
 *
 *     service.on(this, "SBD_ActiveBundle", [this](const ServerObjectMap& push) { … });
 *
 * A message that can't be read, or a listener that fails, is logged and reported and harms nothing else. A connection that
 * is lost for good ends in a message to the player and a new start.
 */
class Service : public Component {
    Q_OBJECT

public:
    explicit Service(Game& game);

    using Reply = std::function<void(const ServerObjectMap&)>;
    /** Seconds of a working connection after which a request is lost. A dead one is noticed before, and comes back. */
    static constexpr double patience = 18;

    /** Listens to a push for as long as the owner lives. Each name has one listener. */
    void on(const QObject* owner, const QString& name, const Reply& listener);

    /**
     * For an answer that no player can do anything about: reports `prefix` + `error` and starts the game again from the
     * "Loading" scene. When that doesn't help, the player says when to try next.
     */
    void unexpectedError(const QString& prefix, const QString& error);
    /** Starts again from the "Loading" scene, which brings everything up to date. No other scene can come between. */
    void reload();

    /** The server tells what the player holds. What open requests have taken isn't in that yet, and stays taken. */
    void replaceHoldings(const std::function<void()>& replace);

signals:
    /**
     * For so many seconds an answer could have come: they count for whoever has `patience`. Less than 0 when the line turns
     * out to have been dead.
     */
    void listened(double seconds);

protected:
    void update(double delta) override;

private:
    friend std::shared_ptr<Request> submit(Game& game, std::shared_ptr<Request> request);

    struct Open {
        std::shared_ptr<Request> request;
        double waited = 0;
        bool paid = false;
        InputBlock block {};
    };

    std::shared_ptr<Request> open(std::shared_ptr<Request> request);
    qint64 post(const CommandTerms& terms, ServerObjectMap keys);
    void listen(double seconds);
    void receive(const QString& cmd, const ServerObjectMap& params, std::optional<qint64> answers);
    qint64 oldestFor(const QString& cmd, const ServerObjectMap& reply) const;
    void answer(Open open, const QString& cmd, const ServerObjectMap& reply);
    void end(Open open, RequestEnd end);
    void endAll();
    void showWaiting();
    bool run(const QString& command, const ServerObjectMap& params, const std::function<bool()>& work);
    void lose();
    Routine reloadAfter(MessageContent message);

    std::map<qint64, Open> m_open; ///< by their numbers, so in the order in which they left
    std::map<qint64, QString> m_givenUp; ///< names of payments whose replies may still come, late
    std::map<QString, Reply> m_listeners;
    Routine m_lastWord; ///< a message that ends in a new start
    bool m_showsWaiting = false;
    double m_pingSendTime = 0; ///< in real time
    double m_pingPongTime; ///< when silence has lasted too long, in game time
    double m_lastUpdate = 0; ///< in real time, as the next one
    double m_calmAt = 0; ///< when the last unexpected error is forgotten
};
