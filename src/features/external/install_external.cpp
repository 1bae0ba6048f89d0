/*
 * Adds the event's icon to the right rail of the menu.
 */
#include "install_external.h"

#include "menu/menu_slots.h"

void installExternal(Game& game)
{
    game.the<ViewSlots>().add(MenuSlot::rightRail, 30, "External/ExternalIcon");
}
