#include "install_blog.h"

#include "server/core/http_service.h"
#include "server/core/server.h"
#include "server/core/web_page.h"
#include "server/core/words.h"
#include "wire/json.h"

// Every other day a dice master tells the next post, and after the last one the first again. The page has one of each.

static int lastPost(const Server& server)
{
    return int(server.today().toJulianDay() / 2);
}

static QString newsPage(const ServerObjectMap& words, int last)
{
    static const char dates[] = R"(<style>
img { float: right; width: 96px; margin-left: 12px } [dir=rtl] img { float: left; margin: 0 12px 0 0 } section { overflow: auto }
</style>%1<script>
for (const day of document.querySelectorAll("time"))
  day.textContent = new Date(day.dateTime + "T00:00").toLocaleDateString(document.documentElement.lang, { day: "numeric", month: "long" })
</script>)";
    const std::vector<ServerObjectMap> known = words.get<ServerObjectArray>("sections").maps();
    ServerObjectArray posts;
    for (int number = last; number > last - int(known.size()); --number) {
        ServerObjectMap post = known[size_t(number) % known.size()];
        const QString head = R"(<img alt="" src="/content/master/statics/masters/%1.png"><time datetime="%2"></time><br>%3)";
        const QString day = QDate::fromJulianDay(number * 2).toString(Qt::ISODate);
        posts.add(post.put("title", head.arg(QString::number(number % 27 + 1), day, post.get<QString>("title"))));
    }
    return QString(dates).arg(webText(ServerObjectMap(words).put("sections", posts)));
}

/** Who has never read anything is told of the last few. */
static QHttpServerResponse newBlogPosts(const Server& server, const QHttpServerRequest& request)
{
    const int all = wordsIn("English", "blog/posts").get<ServerObjectArray>("sections").size();
    const int last = lastPost(server), seen = request.query().queryItemValue("post_id").toInt();
    return QJsonObject { { "new_posts_count", seen > 0 ? std::clamp(last - seen, 0, all) : 3 }, { "last_post_id", last } };
}

static ServerObjectMap menuAdVariable(const PlayerRecord& player)
{
    const Server& server = player.server();
    if (!server.options.isSet("menu-ad")) return {};
    const QString here = QString("http://127.0.0.1:%1/").arg(server.settings().httpPort);
    const auto ad = ServerObjectMap()
                        .put("icon_url", here + "content/master/statics/cover_icons/18.png")
                        .put("ad_url", here + "event?language=" + wordsFor(player, "blog/posts").get<QString>("language"))
                        .put("remove_bg", true);
    const auto variable = ServerObjectMap().put("key", "menu_ad_button").put("value", QString::fromUtf8(toJsonText(ad)));
    return ServerObjectMap().put("serverVariables", ServerObjectArray().add(variable));
}

void installBlog(Server& server)
{
    addWebPage(server, "/blog", "blog/posts",
        [&server](const ServerObjectMap& words) { return newsPage(words, lastPost(server)); });
    server.http().page(
        "/blog/new_posts", [&server](const QHttpServerRequest& request) { return newBlogPosts(server, request); });
    server.options.add({ "menu-ad", "An advertisement takes the place of the news on the home page." });
    server.userData.add(menuAdVariable);
}
