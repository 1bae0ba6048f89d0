/*
 * Registers the two phone routes; each ignores its argument and opens its dialog through
 * `spawnOnce`, and both keep a reference to the game, which has to outlive them.
 */
#include "install_phone.h"

#include "kit/dialog_manager.h"
#include "kit/route_manager.h"
#include "phone_number_manager.h"
#include "velmora_phone_dialog.h"

void installPhone(Game& game)
{
    auto& routes = game.the<RouteManager>();
    routes.add("Phone/Number", [&game](const QString&) { game.the<DialogManager>().spawnOnce<PhoneNumebrManager>(); });
    routes.add("Phone/Account", [&game](const QString&) { game.the<DialogManager>().spawnOnce<VelmoraPhoneDialog>(); });
}
