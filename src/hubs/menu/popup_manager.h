#pragma once

#include "engine/component.h"

/**
 * Shows the popups that the server lists, one for each list, and each only once in a player's life.
 *
 * Players see none before their first game.
 */
class PopupManager : public Component {
    Q_OBJECT

public:
    explicit PopupManager(Game& game);

    void popupListReceived(const QStringList& ids) { m_ids = ids; }
    /** Its step of the arrival: the first one that is new and can be had. One that can't doesn't keep the others away. */
    Routine showNext();

private:
    QStringList m_ids;
};
