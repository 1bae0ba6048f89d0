#include "areas.h"

#include "content/install_content.h"
#include "match/install_match.h"
#include "menu/install_menu.h"
#include "settings/install_settings.h"
#include "start/install_start.h"

void installAreas(Game& game)
{
    installContent(game);
    installMatch(game);
    installMenu(game);
    installSettings(game);
    installStart(game);
}
