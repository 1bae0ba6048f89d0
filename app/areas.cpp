#include "areas.h"

#include "content/install_content.h"
#include "menu/install_menu.h"
#include "settings/install_settings.h"
#include "start/install_start.h"

void installAreas(Game& game)
{
    installContent(game);
    installMenu(game);
    installSettings(game);
    installStart(game);
}
