#include "install_introductions.h"

#include "server/core/server.h"
#include "server/core/web_page.h"

static const char film[] = R"(<style>
video { display: block; margin: 20px auto 0; width: min(100% - 40px, 340px, 50vh - 20px); /* all of it is seen: it is twice as high */
        border-radius: 20px; border: 4px solid #ffd65a; box-sizing: border-box }
ol { list-style: none; counter-reset: step; margin: 20px; padding: 0; font-size: 18px }
li { counter-increment: step; display: flex; gap: 14px; align-items: center; margin: 10px 0; padding: 10px 14px;
     background: #ffffff1a; border-radius: 16px }
li::before { content: counter(step); flex: none; width: 36px; height: 36px; border-radius: 18px; background: #ffd65a;
             color: #2b1b6e; font-weight: bold; text-align: center; line-height: 36px }
:lang(fa) li::before { content: counter(step, persian) }
:lang(ar) li::before { content: counter(step, arabic-indic) }
</style>
<video src="/content/master/statics/how_to_play/%1.webm" autoplay muted loop playsinline controls></video>
<ol>%2</ol>)";

static QString howToPlay(const ServerObjectMap& words)
{
    QString steps;
    for (const QString& step : words.get<QString>("steps").split('\n'))
        steps += "<li>" + step;
    return QString(film).arg(words.get<QString>("language"), steps);
}

void installIntroductions(Server& server)
{
    addWebPage(server, "/how-to-play", "introductions/how_to_play", howToPlay);
}
