#include "install_introductions.h"

#include "server/core/configuration.h"
#include "server/core/http_service.h"
#include "server/core/server.h"

#include <QUrlQuery>

static const char howToPlayPage[] = R"(<!doctype html><html dir="%1" class="%2"><meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<style>
body { margin: 0; padding: 20px; min-height: 100vh; box-sizing: border-box; font: 18px/1.4 sans-serif; color: #fff;
       background: linear-gradient(#2b1b6e, #120b36) }
video { display: block; margin: 0 auto; width: min(100%, 340px, 50vh - 20px); /* all of it is seen: it is twice as high */
        border-radius: 20px; border: 4px solid #ffd65a; box-sizing: border-box }
ol { list-style: none; counter-reset: step; margin: 20px auto 0; padding: 0; max-width: 560px }
li { counter-increment: step; display: flex; gap: 14px; align-items: center; margin: 10px 0; padding: 10px 14px;
     background: #ffffff1a; border-radius: 16px }
li::before { content: counter(step); flex: none; width: 36px; height: 36px; border-radius: 18px; background: #ffd65a;
             color: #2b1b6e; font-weight: bold; text-align: center; line-height: 36px }
.Local li::before { content: counter(step, persian) }
.Arabic li::before { content: counter(step, arabic-indic) }
</style>
<video src="/content/master/statics/how_to_play/%2.webm" autoplay muted loop playsinline controls></video>
<ol>%3</ol></html>)";

void installIntroductions(Server& server)
{
    server.http().page("/how-to-play", [](const QHttpServerRequest& request) {
        const ServerObjectMap all = serverFile("introductions/how_to_play");
        const QString asked = request.query().queryItemValue("language");
        const QString language = all.has(asked) ? asked : "English";
        const auto words = all.get<ServerObjectMap>(language);
        QString steps;
        for (const QString& step : words.get<QString>("steps").split('\n'))
            steps += "<li>" + step;
        return QHttpServerResponse(
            "text/html", QString(howToPlayPage).arg(words.get<QString>("direction"), language, steps).toUtf8());
    });
}
