#include "install_collection.h"

#include "data/database.h"
#include "dialog_collection.h"
#include "dice_machine.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "link/reply_steps.h"
#include "menu/menu_slots.h"

void installCollection(Game& game)
{
    game.the<LoginSteps>().add(27, "dice machines",
        [&game](const ServerObjectMap& reply) { return game.the<Database>().init<DiceMachines>(reply); });
    game.the<Loading>().addScene("DiceMachine", "Collection/MachineScene");
    game.the<RouteManager>().add("Menu/Collection", [&game](const QString& tab) {
        DialogCollection::show(game, DialogCollection::Tab(std::clamp(tab.toInt(), 0, int(DialogCollection::Albums))));
    });
    addMenuRow(game, 20, "collectables", "album", "Menu/Collection");
    game.the<ViewSlots>().add("Rewards/Machines", 10, "Collection/MachineStrip");
}
