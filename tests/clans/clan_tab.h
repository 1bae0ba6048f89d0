#pragma once

#include "menu/menu_ui_manager.h"
#include "support/walk.h"

inline void openClanTab(Walk& walk)
{
    walk.tap("clan");
    walk.until([&] { return walk.the<MenuUIManager>().currentTab() == MenuUIManager::Clan; });
    walk.the<MenuUIManager>().hideHint();
}
