#include "install_external.h"

#include "server/core/http_service.h"
#include "server/core/server.h"
#include "server/core/words.h"

#include <QUrlQuery>

static const char eventPage[] = R"(<!doctype html><html lang="%1" dir="%2"><meta charset="utf-8">
<style>
body { margin: 0; padding: 28px; min-height: 100vh; box-sizing: border-box; font: 17px/1.5 sans-serif; color: #fff; text-align: center;
       background: linear-gradient(#10205e, #5c8fd0) }
.prize { font-size: 120px } h1, b { color: #ffd65a } b { display: block } p { background: #0003; border-radius: 18px; padding: 18px }
</style>
<div class="prize">🏆</div><h1>%3</h1><p>%4</p><p>%5 <b id="day"></b></p>
<script>day.textContent = new Date("%6T00:00").toLocaleDateString("%1", { weekday: "long", day: "numeric", month: "long" })</script></html>)";

static QDate nextFriday(const QDate& today)
{
    return today.addDays(7 - (today.dayOfWeek() + 2) % 7);
}

void installExternal(Server& server)
{
    server.options.addHelp("The Winter Cup, on the right rail, is an event outside the game: a web page.");
    server.http().page("/event", [&server](const QHttpServerRequest& request) {
        const ServerObjectMap words = wordsIn(request.query().queryItemValue("language"), "external/page");
        const QString page = QString(eventPage).arg(words.get<QString>("lang"), words.get<QString>("direction"),
            words.get<QString>("title"), words.get<QString>("text"), words.get<QString>("begins"),
            nextFriday(server.today()).toString(Qt::ISODate));
        return QHttpServerResponse("text/html", page.toUtf8());
    });
}
