#pragma once

#include "engine/game.h"
#include "kit/menu_indicators_manager.h"

/** The count on the menu's social button. Conversations and the club share it, and neither hides the other's news. */
class SocialBadge {
public:
    explicit SocialBadge(Game& game)
        : m_indicators(game.the<MenuIndicatorsManager>())
    {
    }

    void setConversations(int unread)
    {
        m_conversations = unread;
        show();
    }
    void setClub(bool unread)
    {
        m_club = unread;
        show();
    }
    /** Every menu begins without counts. */
    void show() { m_indicators.addIndicateValue(MenuIndicatorsManager::Social, m_conversations + m_club, true); }

private:
    MenuIndicatorsManager& m_indicators;
    int m_conversations = 0;
    bool m_club = false;
};
