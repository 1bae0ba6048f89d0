#include "install_external.h"

#include "server/core/server.h"
#include "server/core/web_page.h"

void installExternal(Server& server)
{
    server.options.addHelp("Golden nights have an icon on the right rail, as an event outside the game: a web page.");
    addWebPage(server, "/event", "external/page");
}
