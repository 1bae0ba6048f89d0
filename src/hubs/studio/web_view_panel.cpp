/*
 * Decides where the browser view may go, which frames it may load and which messages reach the
 * game. mayNavigateTo sets m_headsHome for each web address and m_abroad on leaving the platform's
 * origin; onLoaded clears m_abroad after the return. Messages are passed on only while m_abroad is
 * false.
 */
#include "web_view_panel.h"

#include "engine/after.h"
#include "pages/web_view_dialog.h"
#include "platform_address.h"
#include "studio_log.h"

static constexpr double slideTime = 0.4; // seconds
static constexpr double showCloseButtonAfter = 3;

WebViewPanel::WebViewPanel()
    : BaseDialog("Studio/PlatformView")
{
    showTime = closeTime = slideTime;
}

void WebViewPanel::start()
{
    // The wait counts from the end of the slide: 0.4 + 3 = 3.4 seconds after the start.
    after(*this, slideTime + showCloseButtonAfter, [this] {
        m_slow = true;
        emit changed();
    });
}

bool WebViewPanel::mayNavigateTo(const QUrl& address)
{
    if (isWebAddress(address)) {
        m_headsHome = isSameOrigin(address, page);
        // Heading home doesn't clear the state here, since the foreign page may still show until
        // onLoaded.
        if (!m_headsHome) setAbroad(true);
        return true;
    }
    if (const auto message = WebViewDialog::messageIn(address)) {
        log("CallFromJS", *message);
        if (!m_abroad) emit messageReceived(*message);
    }
    return false;
}

bool WebViewPanel::mayEmbed(const QUrl& address) const
{
    if (!m_headsHome || !isWebAddress(address) || isSameOrigin(address, page)) return WebViewDialog::mayEmbed(address);
    qCWarning(studioLog).noquote() << "A foreign frame is kept out:" << address.host();
    return false;
}

void WebViewPanel::onLoaded(const QUrl& address)
{
    // m_headsHome is checked too, so a late report of a platform page doesn't count once the view
    // heads elsewhere.
    if (m_headsHome && isSameOrigin(address, page)) setAbroad(false);
}

void WebViewPanel::setAbroad(bool abroad)
{
    m_abroad = abroad;
    emit changed();
}

/** No address is logged, and of a message only its first word: what follows may be a token. */
void WebViewPanel::log(const QString& event, const QString& message) const
{
    if (event == "CallFromJS")
        qCInfo(studioLog).noquote() << "Call from WebView: " + message.section(':', 0, 0).simplified().left(200);
    else if (event.endsWith("Error"))
        qCWarning(studioLog).noquote() << (event == "CallOnError" ? "Error from WebView: " : "HttpError from WebView: ")
                + message.section('?', 0, 0);
}
