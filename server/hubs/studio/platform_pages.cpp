#include "platform_pages.h"

/** `tell` sends the game a message, `post` asks the API with the token that the page was opened with. */
static QString platformPage(const QString& title, const QString& body)
{
    return QStringLiteral(R"html(<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><meta name="referrer" content="no-referrer">
<link rel="icon" href="data:,"><title>Velmora</title>
<style>
  body { margin: 0; font: 16px sans-serif; color: #fff; background: linear-gradient(#0d6b72, #10204e) fixed }
  header { display: flex; align-items: center; justify-content: space-between; padding: 12px 16px; background: #0004 }
  h1 { margin: 0; font-size: 20px } h1 b { color: #ffd65a } h2 { margin: 0 0 8px; font-size: 18px }
  section { margin: 16px; padding: 16px; border-radius: 18px; background: #fff2 }
  p { margin: 6px 0; line-height: 1.4 } .big { font-size: 44px; font-weight: bold; color: #ffd65a } #problem { color: #ffb3b8 }
  input, button { box-sizing: border-box; width: 100%; margin-top: 10px; padding: 14px; border: 0; border-radius: 14px; font: inherit }
  button { font-weight: bold; color: #4a2300; background: #ffc52e } .quiet { color: #fff; background: #fff3 }
  header button { width: auto; margin: 0 } img { width: 33.3% }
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
    if (stay) problem.textContent = "Linked. The game keeps that from its next start on."
  }
  onload = () => document.body.style.padding = `${+told.get("top")}vh 0 ${+told.get("bot")}vh`
</script>
<header><h1><b>Velmora</b> %1</h1><button id="leave" class="quiet" onclick="tell('close')">Close</button></header>
%2
</html>)html")
        .arg(title, body);
}

QString platformProfilePage(const QString& linkedName)
{
    const QString form = R"html(<input id="who" placeholder="Name"><input id="secret" type="password" placeholder="Password">
<p id="problem"></p>)html";
    const QString guest = R"html(<section><h2>One account for all our games</h2>
<p>Choose a name and a password to link this game, or sign in to play with the account that you have.</p>%1
<button id="link" onclick="enter('link')">Link this game</button>
<button class="quiet" onclick="enter('link', true)">Link it and stay here</button>
<button id="signIn" class="quiet" onclick="enter('sign-in')">Sign in</button></section>)html";
    const QString member = R"html(<section><p>Signed in as</p><p class="big">%2</p>
<button id="signOut" class="quiet" onclick="tell('logout')">Sign out of this device</button></section>
<section><h2>Play with another account</h2>%1<button id="signIn" onclick="enter('sign-in')">Sign in</button></section>)html";
    return platformPage("Account", linkedName.isEmpty() ? guest.arg(form) : member.arg(form, linkedName.toHtmlEscaped()));
}

QString platformShopPage(int coins, const QStringList& pictures)
{
    QString window;
    for (const QString& picture : pictures)
        window += "<img alt='' src='" + picture.toHtmlEscaped() + "'>";
    const QString body
        = R"html(<section><p>Your coins</p><p class="big">%1</p><p>Win more in the game's tournaments.</p></section>
<section><h2>Real things for your coins</h2>%2<p>Order them in the game, under Shop.</p>
<button onclick="tell('close')">Back to the game</button>
<button class="quiet" onclick="tell('open_url:https://velmora.example/delivery')">Terms of delivery</button></section>)html";
    return platformPage("Shop", body.arg(QString::number(coins), window));
}

QString platformReferralPage(int player, int collectable, int coinsEach)
{
    const QString invitation = R"html(<section><h2>Bring your friends</h2><p>Each one who joins earns you %1 coins.</p>
<button onclick="tell('share_text:' + encodeURIComponent('Roll with me! https://velmora.example/join/%2'))">Share my link</button>
</section><section><p>Friends whose reward is waiting</p><p class="big">%3</p>)html";
    const QString collect
        = R"html(<button id="collect" onclick="post('collect').then(() => location.reload())">Collect</button>)html";
    return platformPage(
        "Friends", invitation.arg(coinsEach).arg(player).arg(collectable) + (collectable > 0 ? collect : "") + "</section>");
}

QString platformRefusalPage()
{
    return platformPage({}, "<section><h2>We don't know you</h2><p>Start the game again, and come back.</p></section>");
}
