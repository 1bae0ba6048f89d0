#include "install_goldenticket.h"

#include "menu/menu_slots.h"

void installGoldenticket(Game& game)
{
    game.the<ViewSlots>().add(MenuSlot::rightRail, 40, "Goldenticket/GoldenTicketIcon");
}
