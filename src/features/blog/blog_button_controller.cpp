#include "blog_button_controller.h"

#include "content/content_bundle_data.h"
#include "content/downloads.h"
#include "data/localization.h"
#include "data/server_variables.h"
#include "data/service_url.h"
#include "engine/preferences.h"
#include "kit/open_link.h"
#include "link/analytics.h"
#include "menu/menu_ui_manager.h"

#include <QGuiApplication>
#include <QJsonDocument>

static constexpr char lastSeenKey[] = "last_seen_blog_post_id";

void BlogButtonController::start()
{
    const auto& texts = the<LocalizationManager>();
    m_shown
        = !the<ServerVariables>().hasKey("menu_ad_button") && !texts.tryGetValue("blog_service_url").value_or("").isEmpty();
    emit changed();
    if (const QString query = texts.tryGetValue("blog_new_posts_api").value_or(""); m_shown && !query.isEmpty())
        countNewPosts(query);

    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, [this](Qt::ApplicationState state) {
        if (state == Qt::ApplicationActive && std::exchange(m_viewingBlog, false))
            the<Analytics>().desingEvent("Blog:Returned");
    });
}

Routine BlogButtonController::countNewPosts(QString query)
{
    constexpr qint64 longestAnswer = 64 * 1024;
    query.replace("{post_id}", QString::number(the<Preferences>().get<int>(lastSeenKey)));
    const QUrl address = QUrl(the<ContentBundleData>().remoteUrl()).resolved(query); // a bare path is the content server's
    const Download answer = co_await the<Downloads>().get(address, longestAnswer);

    const QJsonDocument posts = QJsonDocument::fromJson(answer.data);
    if (!posts["new_posts_count"].isDouble() || !posts["last_post_id"].isDouble()) {
        qInfo().noquote() << "Blog get new posts counts error:" << (answer.error.isEmpty() ? "no counts" : answer.error);
        co_return;
    }
    m_newPosts = posts["new_posts_count"].toInt();
    m_lastPostId = posts["last_post_id"].toInt();
    if (m_visited) noteSeen();
    emit changed();
}

/** Until the posts are counted, nobody knows which is the last. */
void BlogButtonController::noteSeen()
{
    if (m_lastPostId > 0) the<Preferences>().set(lastSeenKey, m_lastPostId);
    m_newPosts = 0;
}

QString BlogButtonController::badge() const
{
    return m_newPosts <= 0 ? QString() : m_newPosts > 9 ? "+9" : QString::number(m_newPosts);
}

void BlogButtonController::onClick()
{
    the<Analytics>().desingEvent("Blog:Clicked");
    the<MenuUIManager>().menuItemsAnalytics("GramButton");
    if (!openLink(game(), prepareServiceURL(game(), the<LocalizationManager>().getValue("blog_service_url")))) return;
    m_viewingBlog = m_visited = true;
    noteSeen();
    emit changed();
}
