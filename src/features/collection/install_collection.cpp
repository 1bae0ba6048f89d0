/*
 * Hooks the collection into the game: its steps for the login and home replies, the machine scene,
 * the routes, a menu row and a slot for the machines. The login reply fills the table of machines
 * and the home reply says which of them are active; `DiceMachineEntries` joins the two by id.
 */
#include "install_collection.h"

#include "data/database.h"
#include "data/dice_world_album.h"
#include "data/resource_holdings.h"
#include "dialog_collection.h"
#include "dialog_masters_set.h"
#include "dice_machine.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "link/reply_steps.h"
#include "menu/menu_slots.h"

static bool takeMachineState(Game& game, const ServerObjectMap& reply)
{
    const auto state = reply.get<ServerObjectMap>("diceMachineState");
    // A state that isn't available clears the actives, so none are left over from an earlier
    // reply.
    game.the<DiceMachineEntries>().setActives(
        state.get<bool>("available") ? state.get<std::vector<qint32>>("actives") : std::vector<qint32>());
    return reply.has("diceMachineState");
}

void installCollection(Game& game)
{
    game.the<LoginSteps>().add(27, "dice machines",
        [&game](const ServerObjectMap& reply) { return game.the<Database>().init<DiceMachines>(reply); });
    game.the<HomeSteps>().add(19, "dice machines", std::bind_front(takeMachineState, std::ref(game)));
    game.the<Loading>().addScene("DiceMachine", "Collection/MachineScene");
    game.the<RouteManager>().add("Collection", [&game](const QString& tab) {
        // The tab is an index into the dialog's arrays of three, so it must stay within 0 and 2:
        // "7" becomes 2, "-1" becomes 0, and text that isn't a number reads as 0, the covers.
        DialogCollection::show(game, DialogCollection::Tab(std::clamp(tab.toInt(), 0, int(DialogCollection::Albums))));
    });
    game.the<RouteManager>().add(DiceWorldAlbum::route, [&game](const QString&) {
        auto album = game.the<DiceWorldAlbum>().album;
        if (!album) return;
        album->setMasters(album->masters, *game.the<UserResourceManager>().diceMaster);
        // With `false` the dialog leaves out the album's source.
        DialogMastersSet::show(game, *album, false);
    });
    addMenuRow(game, 20, "collectables", "album", "Collection");
    game.the<ViewSlots>().add("Rewards/Machines", 10, "Collection/MachineStrip");
}
