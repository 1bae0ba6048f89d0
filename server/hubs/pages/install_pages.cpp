/*
 * Registers the game's web pages and runs the Support form. The login data carries a token made
 * for the Support page; the page's address brings it back, and it tells whose message this is. A
 * posted message goes through support() to keepForSupport(), which stores it in the table that
 * installPages() sets up.
 */
#include "install_pages.h"

#include "server/core/http_service.h"
#include "server/core/server.h"
#include "server/core/server_log.h"
#include "server/core/web_page.h"
#include "server/core/words.h"
#include "server/hubs/studio/platform_accounts.h"

#include <QDateTime>
#include <QUrlQuery>

static const QString supportPage = QStringLiteral("support");
static constexpr int longestMessage = 2000; // letters

static void keepForSupport(Server& server, int sender, const QString& message)
{
    const QString now = QDateTime::fromMSecsSinceEpoch(server.now()).toString(Qt::ISODate);
    // The table's UNIQUE pair of account and message makes a repeated post, such as a reloaded
    // page, a no-op here instead of an error.
    server.store().run("INSERT INTO support_messages VALUES (?, ?, ?) ON CONFLICT DO NOTHING", { sender, now, message });
    server.store().whenKept([file = server.settings().folder + "/server.sqlite", sender] {
        qCInfo(serverLog).noquote() << "Player" << sender << "has written to Support. To read it:"
                                    << "sqlite3 '" + file + "' 'SELECT * FROM support_messages'";
    });
}

/** Questions, and a form for whom the game has sent, which comes back to the same address. */
static QHttpServerResponse support(Server& server, const QHttpServerRequest& request)
{
    const ServerObjectMap words = wordsIn(request.query().queryItemValue("language"), "pages/support");
    const auto sender = server.the<PlatformAccounts>().ownerOf(request.query().queryItemValue("token"), supportPage);
    // Forms send a space as '+', which QUrlQuery leaves alone. A typed plus comes as %2B and is
    // decoded only on the next line, so "a+b%2Bc" becomes "a b+c".
    const QUrlQuery form(QString::fromUtf8(request.body()).replace('+', ' '));
    // Trimming comes first, so a message of blanks counts as empty. The cut repeats the form's
    // maxlength, which only the browser heeds.
    const QString message = form.queryItemValue("message", QUrl::FullyDecoded).trimmed().left(longestMessage);

    // The answer picks the branch below and is also the key of its heading in the page's words. A
    // plain visit has no body and so gets "write", the form.
    const QString answer = !sender ? "stranger" : message.isEmpty() ? "write" : "kept";
    if (answer == "kept") keepForSupport(server, *sender, message);
    QString body = webText(words) + "<section id='answer'><h2>" + words.get<QString>(answer) + "</h2>";
    // An action of only a fragment posts to the page's own address, which keeps the token and
    // language in the query.
    if (answer == "write")
        body += QStringLiteral("<form method='post' action='#answer'><textarea name='message' rows='6' maxlength='%1' "
                               "required></textarea><button>%2</button></form>")
                    .arg(QString::number(longestMessage), words.get<QString>("send"));
    return QHttpServerResponse("text/html", webPage(words, body + "</section>").toUtf8());
}

void installPages(Server& server)
{
    // Each name is both the page's path and the name of its words under "pages/".
    for (const QString name : { "terms", "chat_rules", "club_rules", "delivery", "community", "invitation" })
        addWebPage(server, '/' + name, "pages/" + name);

    server.migrate("support",
        { "CREATE TABLE support_messages (account INTEGER, written TEXT, message TEXT, UNIQUE (account, message))" });
    server.http().page("/support", [&server](const QHttpServerRequest& request) { return support(server, request); });
    server.userData.add([&server](PlayerRecord& player) {
        return ServerObjectMap().put("user_token", server.the<PlatformAccounts>().newToken(player.id(), supportPage));
    });
    server.options.addHelp("What players write to Support is kept, and the log tells how to read it.");
}
