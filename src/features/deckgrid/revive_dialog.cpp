/*
 * Keeps the state of the revive offer and turns its clicks into signals for DeckGridUserGame.
 */
#include "revive_dialog.h"

#include "data/resource_holdings.h"
#include "kit/route_manager.h"
#include "match/game_state_manager.h"

void ReviveDialog::show(int reviveCost, int revivesLeft)
{
    m_reviveCost = reviveCost;
    m_revivesLeft = revivesLeft;
    m_open = true;
    emit changed();
}

void ReviveDialog::hide()
{
    m_open = false;
    emit changed();
}

void ReviveDialog::onClickContinue()
{
    // A second click finds the panel closed and does nothing.
    if (!m_open || m_revivesLeft == 0) return;
    // With too few gems the panel stays open, so the player can click again after buying some.
    if (!the<UserResourceManager>().gem->covers(m_reviveCost)) {
        the<GameStateManager>().offerGems();
        return;
    }
    hide();
    emit clickContinue();
}

void ReviveDialog::onClickExit()
{
    if (!m_open) return;
    hide();
    emit clickExit();
}

void ReviveDialog::onClickGems()
{
    the<RouteManager>().open("Shop/InGame");
}
