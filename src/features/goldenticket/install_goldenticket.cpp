#include "install_goldenticket.h"

#include "golden_ticket_dialog.h"
#include "kit/route_manager.h"
#include "kit/studio_dialog_manager.h"
#include "menu/menu_slots.h"

void installGoldenticket(Game& game)
{
    game.the<ViewSlots>().add(MenuSlot::rightRail, 40, "Goldenticket/GoldenTicketIcon");
    game.the<RouteManager>().add(
        "GoldenTicket", [&game](const QString&) { game.the<StudioDialogManager>().showDialog<GoldenTicketDialog>(); });
}
