#pragma once

#include "push_service.h"

#include <map>

/**
 * Keeps the device reachable by push messages, and deals with those that come while the game runs: the feature of their
 * type hears of them, and the player sees their text as a toast.
 *
 *     game.the<NotificationHandler>().on("Game", [](const QString& d) { …; return true; });
 */
class NotificationHandler : public Component {
    Q_OBJECT

public:
    enum class PushServiceInitResult { Pending, Available, NotAvailable };

    explicit NotificationHandler(Game& game);

    /** Gets the message's `d`, a JSON text. False: no toast, since the player sees it anyway or it can't be read. */
    using Listener = std::function<bool(const QString& d)>;
    void on(const QString& type, Listener listener);

    PushServiceInitResult initResult() const { return m_initResult; }

private:
    Routine initPushMessaging();
    void subscribeToLocalizationTopic();
    void takeToken(const QString& token);
    void takeMessage(const PushMessage& message);

    PushService& m_service;
    PushServiceInitResult m_initResult = PushServiceInitResult::Pending;
    std::map<QString, Listener> m_listeners;
};
