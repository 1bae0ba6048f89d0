#include "install_blog.h"

#include "server/core/http_service.h"
#include "server/core/server.h"
#include "wire/json.h"

/** The studio writes every other day. Who has never read anything is told of the last few. */
static QHttpServerResponse newBlogPosts(const Server& server, const QHttpServerRequest& request)
{
    const int last = int(server.today().toJulianDay() / 2);
    const int seen = request.query().queryItemValue("post_id").toInt();
    return QJsonObject { { "new_posts_count", seen > 0 ? std::max(0, last - seen) : 3 }, { "last_post_id", last } };
}

static ServerObjectMap menuAdVariable(const PlayerRecord& player)
{
    const Server& server = player.server();
    if (!server.options.isSet("menu-ad")) return {};
    const QString icon
        = QString("http://127.0.0.1:%1/content/master/statics/cover_icons/18.png").arg(server.settings().httpPort);
    const auto ad
        = ServerObjectMap().put("icon_url", icon).put("ad_url", "https://brisundal.example/dice").put("remove_bg", true);
    const auto variable = ServerObjectMap().put("key", "menu_ad_button").put("value", QString::fromUtf8(toJsonText(ad)));
    return ServerObjectMap().put("serverVariables", ServerObjectArray().add(variable));
}

void installBlog(Server& server)
{
    server.http().page(
        "/blog/new_posts", [&server](const QHttpServerRequest& request) { return newBlogPosts(server, request); });
    server.options.add({ "menu-ad", "An advertisement takes the place of the blog on the home page." });
    server.userData.add(menuAdVariable);
}
