#include "install_blog.h"

#include "menu/menu_slots.h"

void installBlog(Game& game)
{
    game.the<ViewSlots>().add(MenuSlot::leftRail, 40, "Blog/BlogButton");
    game.the<ViewSlots>().add(MenuSlot::leftRail, 41, "Blog/MenuAdButton");
}
