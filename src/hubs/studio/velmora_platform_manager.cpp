/*
 * Shows pages of the platform in a web panel, carries out what they ask for, and fetches single
 * numbers from the platform's API. Both depend on the access token: while it is empty, a page
 * request ends in a notice to the player and an API call in an empty result. A page's messages go
 * from the panel to obey, which may close it and leave work in m_afterClosing; watchPanel runs
 * that once the panel is gone. An API call goes through call to sendWebRequest, which completes
 * the promise when the download is over.
 */
#include "velmora_platform_manager.h"

#include "content/downloads.h"
#include "data/build_settings.h"
#include "engine/loopback_host.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/open_link.h"
#include "platform/attribution_tracker.h"
#include "platform/share_sheet.h"
#include "platform_address.h"
#include "studio_log.h"
#include "web_view_panel.h"

#include <QJsonDocument>

static constexpr char linkLoggedKey[] = "link_account_event_logged";
static constexpr char notInitialized[] = "VelmoraPlatformManager is not initialized. Please call Initialize method first.";

void VelmoraPlatformManager::initialize(const QString& accessToken, bool isLinked, bool isDevelopmentMode)
{
    m_accessToken = accessToken;
    m_isDevelopmentMode = isDevelopmentMode;
    // Set last, since it may emit linkChanged: whoever hears that finds the new token already in
    // place.
    setIsLinkedToAccount(isLinked);
}

void VelmoraPlatformManager::forget()
{
    // The empty token makes isInitialized false, and it also makes sendWebRequest drop an answer
    // that was asked for with the old token.
    initialize({}, false, false);
}

void VelmoraPlatformManager::setIsLinkedToAccount(bool isLinked)
{
    // The exchange stores the new value and hands back the old one, so setting the same state
    // twice emits nothing.
    if (std::exchange(m_isLinked, isLinked) != isLinked) emit linkChanged();
}

// ---- pages

void VelmoraPlatformManager::tellUnavailable()
{
    DialogMessage::show(game(), { .message = "platform_service_not_available", .title = "error" });
}

void VelmoraPlatformManager::openPage(const QString& name)
{
    const auto& build = the<BuildSettings>();
    const QString webUrl = build.platformWebUrl(m_isDevelopmentMode);
    if (!isInitialized()) qCWarning(studioLog) << notInitialized;
    // The token becomes part of the page's address, so an address that isSecure refuses ends like
    // a missing token, before the two are joined.
    if (!isInitialized() || !isSecure(QUrl(webUrl))) return tellUnavailable();
    // A second request is ignored while a panel exists; the QPointer becomes null by itself when
    // the panel is destroyed.
    if (m_panel) return;

    const QUrl page = createWebUrl(webUrl, name, m_accessToken, Notch::ofThisDevice(), build);
    m_panel = the<DialogManager>().spawn<WebViewPanel>(
        DialogShowOption::OnTop, [page](WebViewPanel& panel) { panel.page = page; });
    connect(m_panel, &WebViewPanel::messageReceived, this, &VelmoraPlatformManager::obey);
    connect(m_panel, &BaseDialog::closed, this, &VelmoraPlatformManager::webViewStartedClosing);
    watchPanel();
}

Routine VelmoraPlatformManager::watchPanel()
{
    // The wait ends when the panel is destroyed, not when it starts to close, which
    // webViewStartedClosing reports.
    co_await until([panel = m_panel] { return !panel; });
    emit webViewClosed();
    // The member is emptied before the work runs, so the work runs once and can leave new work
    // behind.
    if (const auto afterwards = std::exchange(m_afterClosing, {})) afterwards();
}

void VelmoraPlatformManager::hideWebView(std::function<void()> afterwards)
{
    // A call without work keeps what is already waiting, so a plain "close" after a login doesn't
    // lose the login. Needs a panel to be there.
    if (afterwards) m_afterClosing = std::move(afterwards);
    m_panel->close();
}

void VelmoraPlatformManager::obey(const QString& message)
{
    // Takes all that follows the first colon, later colons included: "share_text:a:b" gives "a:b".
    const QString rest = message.section(':', 1);
    // The order of the cases matters: "login:" with a token must be tested before the bare
    // "login", which would match it too. The bare one marks the link and leaves the page open.
    if (message.startsWith("close")) {
        hideWebView();
    } else if (message.startsWith("login:")) {
        setIsLinkedToAccount(true);
        hideWebView([this, rest] { emit newLoginReceived(rest); });
        // The stored key keeps later logins from logging the event again.
        if (auto& preferences = the<Preferences>(); !preferences.has(linkLoggedKey)) {
            the<AttributionTracker>().logEvent("phone_registered");
            preferences.set(linkLoggedKey, 1);
        }
    } else if (message.startsWith("login")) {
        setIsLinkedToAccount(true);
    } else if (message.startsWith("logout")) {
        setIsLinkedToAccount(false);
        hideWebView([this] { emit logOutReceived(); });
    } else if (message.startsWith("open_url:")) {
        if (isWebAddress(QUrl(rest))) openLink(game(), QUrl(rest));
    } else if (message.startsWith("share_text:")) {
        the<ShareSheet>().share(QUrl::fromPercentEncoding(rest.toUtf8()));
    }
}

// ---- the API

Outcome<std::optional<int>> VelmoraPlatformManager::getCoinBalance()
{
    return call("/user/get-coin", [](const QByteArray& body) {
        const QJsonDocument coins = QJsonDocument::fromJson(body);
        // An object without a numeric "amount" reads as 0; only a body that isn't a JSON object
        // gives nothing.
        return coins.isObject() ? std::optional(coins["amount"].toInt()) : std::nullopt;
    });
}

Outcome<std::optional<int>> VelmoraPlatformManager::getReferralCollectableRewardCount()
{
    return call("/user/referral-collectable-accounts-count", [](const QByteArray& body) {
        bool isNumber = false;
        // The body is a bare number: " 3 " gives 3, while an empty body leaves isNumber false and
        // gives nothing.
        const int count = body.trimmed().toInt(&isNumber);
        return isNumber ? std::optional(count) : std::nullopt;
    });
}

Outcome<std::optional<int>> VelmoraPlatformManager::call(const QString& path, NumberReader reader)
{
    Promise<std::optional<int>> result;
    // The outcome must be taken before the promise is moved into the routine.
    const auto outcome = result.outcome();
    sendWebRequest(std::move(result), path, reader);
    return outcome;
}

Routine VelmoraPlatformManager::sendWebRequest(Promise<std::optional<int>> result, QString path, NumberReader reader)
{
    if (!isInitialized()) {
        qCWarning(studioLog) << notInitialized;
        co_return result.complete({});
    }
    // Kept as a copy because m_accessToken may change during the download; the two are compared at
    // the end.
    const QString token = m_accessToken;
    const QUrl address(the<BuildSettings>().platformApiUrl(m_isDevelopmentMode) + path);
    const Download answer = co_await the<Downloads>().getAs(token, address);
    const std::optional<int> number = answer.error.isEmpty() ? reader(answer.data) : std::nullopt;
    if (!number) qCInfo(studioLog).noquote() << "The platform hasn't answered" << path << answer.error;
    result.complete(token == m_accessToken ? number : std::nullopt); // else it may be another player's
}
