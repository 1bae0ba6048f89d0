/*
 * Builds the platform's pages from HTML templates in two steps. Each page function first fills the
 * numbered places, %1 and so on, with values, and platformPage sets the result into a frame with
 * the shared style and script. After that worded replaces each {name} with a text in the player's
 * language. Values are therefore in place when the words are filled in, and must not contain a
 * {name} by accident.
 */
#include "platform_pages.h"

#include "server/core/web_page.h"

#include <QLocale>

/** Puts the words in the place of their {names}. */
static QString worded(QString page, const ServerObjectMap& words)
{
    // Only braces around exactly a known name are replaced, so those of the style and the script
    // stay. A name without a word stays visible as it is.
    for (const QString& name : words.keys())
        page.replace('{' + name + '}', words.get<QString>(name));
    return page;
}

// Groups the digits as the language does: 12500 becomes 12,500 in English.
static QString numberIn(const ServerObjectMap& words, int number)
{
    return QLocale(words.get<QString>("lang")).toString(number);
}

/** `tell` sends the game a message, `post` asks the API with the token that the page was opened with. */
static QString platformPage(const ServerObjectMap& words, const QString& title, const QString& body)
{
    // In the script, `enter` posts the form and shows a refusal's text in #problem. On success the
    // answer is a token, which goes to the game as "login:" plus the token; with `stay` the game
    // hears only "login" and the page remains open. `who`, `secret` and `problem` are elements
    // found by their ids, so the ids in the form must keep these names. The margins come from top
    // and bot in the address, and a missing one counts as 0.
    const QString page = QStringLiteral(R"html(<style>
  body { background: linear-gradient(#0d6b72, #10204e) fixed }
  header { display: flex; align-items: center; justify-content: space-between; padding: 12px 16px; background: #0004 }
  h1 { margin: 0; font-size: 20px; color: #fff } h1 b { color: #ffd65a }
  .big { font-size: 44px; font-weight: bold; color: #ffd65a } #problem { color: #ffb3b8 }
  .quiet { color: #fff; background: #fff3 } header button { width: auto; margin: 0 } img { width: 33.3% }
</style>
<script>
  const told = new URLSearchParams(location.search)
  const tell = (message) => location = "brisundal:" + encodeURIComponent(message)
  const post = (path, body) => fetch("/api/user/" + path,
    { method: "POST", headers: { Authorization: "Bearer " + told.get("linkedToken") }, body: JSON.stringify(body) })
  async function enter(path, stay) {
    const answer = await post(path, { name: who.value, password: secret.value })
    if (!answer.ok) return problem.textContent = await answer.text()
    tell(stay ? "login" : "login:" + await answer.text())
    if (stay) problem.textContent = "{linked}"
  }
  onload = () => document.body.style.padding = `${+told.get("top")}vh 0 ${+told.get("bot")}vh`
</script>
<header><h1>%1</h1><button id="leave" class="quiet" onclick="tell('close')">{close}</button></header>
%2)html");
    // Both texts go into one `arg` call, which fills the places in a single pass: a %1 inside the
    // body is left alone. The words come last, so that titles and bodies can use {names} too.
    return worded(webPage(ServerObjectMap(words).put("title", "Velmora"), page.arg(title, body)), words);
}

QString platformProfilePage(const ServerObjectMap& words, const QString& linkedName)
{
    const QString form
        = R"html(<input id="who" placeholder="{name}"><input id="secret" type="password" placeholder="{password}">
<p id="problem"></p>)html";
    const QString guest = R"html(<section><h2>{oneAccount}</h2><p>{link}</p>%1
<button id="link" onclick="enter('link')">{linkGame}</button>
<button class="quiet" onclick="enter('link', true)">{linkAndStay}</button>
<button id="signIn" class="quiet" onclick="enter('sign-in')">{signIn}</button></section>)html";
    const QString member = R"html(<section><p>{signedIn}</p><p class="big">%2</p>
<button id="signOut" class="quiet" onclick="tell('logout')">{signOut}</button></section>
<section><h2>{anotherAccount}</h2>%1<button id="signIn" onclick="enter('sign-in')">{signIn}</button></section>)html";
    // An empty name means that the player isn't linked. The brace is escaped because worded runs
    // later: someone called "{close}" would otherwise be shown the word for closing.
    return platformPage(words, "{account}",
        linkedName.isEmpty() ? guest.arg(form) : member.arg(form, linkedName.toHtmlEscaped().replace('{', "&#123;")));
}

QString platformShopPage(const ServerObjectMap& words, int coins, const QStringList& pictures)
{
    QString window;
    // The pictures follow each other without spaces. Each is 33.3% wide, so three fill a row and a
    // gap would push the third to the next.
    for (const QString& picture : pictures)
        window += "<img alt='' src='" + picture.toHtmlEscaped() + "'>";
    const QString body = R"html(<section><p>{yourCoins}</p><p class="big">%1</p><p>{winMore}</p></section>
<section><h2>{realThings}</h2>%2<p>{order}</p>
<button onclick="tell('close')">{backToGame}</button>
<button class="quiet" onclick="tell('open_url:' + location.origin + '/delivery?language={language}')">{terms}</button></section>)html";
    return platformPage(words, "{shop}", body.arg(numberIn(words, coins), window));
}

QString platformReferralPage(const ServerObjectMap& words, int player, int collectable, int coinsEach)
{
    // The section stays open here, because the collect button may still follow; the last line
    // closes it. %2 is the player's id, used both on the page and in the shared text.
    const QString invitation = R"html(<section><h2>{bringFriends}</h2><p>%1</p><p class="big">%2</p>
<button onclick="tell('share_text:' + encodeURIComponent(
  '{rollWithMe} %2\n' + location.origin + '/invitation?language={language}'))">{share}</button>
</section><section><p>{waiting}</p><p class="big">%3</p>)html";
    // Reloading shows the new count, which is 0 after collecting, and the button is gone.
    const QString collect
        = R"html(<button id="collect" onclick="post('collect').then(() => location.reload())">{collect}</button>)html";
    const QString earns = words.get<QString>("coinsEach").arg(numberIn(words, coinsEach));
    // The id is written without grouping, as it is to be passed on and typed. With 2 friends at 50
    // coins each, %3 reads 100.
    return platformPage(words, "{friends}",
        invitation.arg(earns, QString::number(player), numberIn(words, collectable * coinsEach))
            + (collectable > 0 ? collect : "") + "</section>");
}

// Needs no player, and the frame still gives it the button that leads back to the game.
QString platformRefusalPage(const ServerObjectMap& words)
{
    return platformPage(words, "<b>Velmora</b>", "<section><h2>{unknown}</h2><p>{startAgain}</p></section>");
}
