#pragma once

#include "engine/component.h"

class ServerObjectMap;

/**
 * What players change about their own account. The server decides; once it agrees, `UserData` and the holdings follow.
 *
 * It also tells the server when the player accepts terms or chooses another language, which starts the game again.
 */
class Account : public Component {
    Q_OBJECT

public:
    explicit Account(Game& game);

    void setName(const QString& name);
    /** Wears these parts, and buys those that the player doesn't have. Input is blocked until the answer comes. */
    void setAvatarParts(const std::vector<int>& ids);
    void rate(int stars);

signals:
    void nameChanged(const QString& name);
    void avatarChanged(bool bought);

private:
    void nameAnswered(const ServerObjectMap& reply);
    void avatarAnswered(const ServerObjectMap& reply);
    void send(const QString& command, ServerObjectMap request);
};
