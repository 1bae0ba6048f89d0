#pragma once

#include "engine/component.h"

/**
 * Shows the popups that the server lists, one each time the menu opens, and each only once in a player's life.
 *
 * It waits for a moment at which nothing else is open. Players see none before their first game.
 */
class PopupManager : public Component {
    Q_OBJECT

public:
    explicit PopupManager(Game& game);

    void popupListReceived(const QStringList& ids);

private:
    Routine showNext(QStringList ids);

    Routine m_showing;
};
