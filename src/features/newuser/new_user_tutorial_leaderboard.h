#pragma once

#include "engine/component.h"

/**
 * Explains an open leaderboard to a newcomer: their own place, then the way back.
 *
 * Nothing in the game leads here. `./look NewUserTutorialLeaderboard` plays it.
 */
class NewUserTutorialLeaderboard : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    explicit NewUserTutorialLeaderboard(Game& game)
        : Component(game)
    {
    }
    static NewUserTutorialLeaderboard* create(QQmlEngine* engine, QJSEngine*)
    {
        return singleFor<NewUserTutorialLeaderboard>(engine);
    }

    Q_INVOKABLE void onFocusLeaderboard() { m_focus = focusOwnRow(); }
    /** Only the second half. */
    Q_INVOKABLE void focusBackLeaderboard();

private:
    Routine focusOwnRow();

    Routine m_focus;
};
