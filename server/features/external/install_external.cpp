#include "install_external.h"

#include "server/core/configuration.h"
#include "server/core/http_service.h"
#include "server/core/server.h"

#include <QUrlQuery>

static const char eventPage[] = R"(<!doctype html><html dir="%1"><meta charset="utf-8">
<style>
body { margin: 0; padding: 28px; min-height: 100vh; box-sizing: border-box; font: 17px/1.5 sans-serif; color: #fff; text-align: center;
       background: linear-gradient(#10205e, #5c8fd0) }
.prize { font-size: 120px } h1 { color: #ffd65a } p { background: #0003; border-radius: 18px; padding: 18px }
</style>
<div class="prize">🏆</div><h1>%2</h1><p>%3</p></html>)";

void installExternal(Server& server)
{
    server.options.addHelp("The Winter Cup, on the right rail, is an event outside the game: a web page.");
    server.http().page("/event", [](const QHttpServerRequest& request) {
        const ServerObjectMap all = serverFile("external/page");
        const QString language = request.query().queryItemValue("language");
        const auto words = all.get<ServerObjectMap>(all.has(language) ? language : "English");
        const QString page = QString(eventPage).arg(
            words.get<QString>("direction"), words.get<QString>("title"), words.get<QString>("text"));
        return QHttpServerResponse("text/html", page.toUtf8());
    });
}
