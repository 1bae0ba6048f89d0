#pragma once

#include "engine/component.h"

/**
 * What players change about their own account. The server decides; once it agrees, `UserData` and the holdings follow.
 *
 * It also tells the server what the player speaks, and when they accept terms. Another language starts the game again.
 */
class Account : public Component {
    Q_OBJECT

public:
    explicit Account(Game& game);

    /** The player types a name, in its dialog or in the onboarding; or the game picks one, and remembers that it did. */
    enum class NamedBy { Player, Game };
    /** Whether the server has taken it. The player is told of a name that isn't allowed. */
    Outcome<bool> setName(const QString& name, NamedBy by = NamedBy::Player);
    /** Wears these parts, and buys those that the player doesn't have. Input is blocked until the answer comes. */
    void setAvatarParts(const std::vector<int>& ids);
    void rate(int stars);

signals:
    void nameChanged(const QString& name);
    void avatarChanged(bool bought);

private:
    Routine rename(QString name, NamedBy by, Promise<bool> accepted);
};
