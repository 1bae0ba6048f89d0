#include "install_solo.h"

#include "kit/view_slots.h"

void installSolo(Game& game)
{
    game.the<ViewSlots>().add("Match/Menu", 30, "Solo/QuitRow");
}
