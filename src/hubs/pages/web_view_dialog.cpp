/*
 * Shows a web page, or a shipped page copied to disk, in a dialog and decides where that page may
 * go. `show` turns the address into a URL while filling the dialog and returns an outcome that
 * completes on closing. After that, each navigation put to `mayNavigateTo` is allowed, or logged
 * and refused, and a refused one may carry a message for the game.
 */
#include "web_view_dialog.h"

#include "kit/dialog_manager.h"
#include "pages_log.h"

#include <QCoreApplication>
#include <QDir>
#include <QFile>
#include <QRegularExpression>
#include <unistd.h>

/** Has to be said before the application exists. It costs the start one more graphics context. */
static void makeRoomForTheBrowser()
{
    QCoreApplication::setAttribute(Qt::AA_ShareOpenGLContexts);
    qputenv("QTWEBENGINE_CHROMIUM_FLAGS", qgetenv("QTWEBENGINE_CHROMIUM_FLAGS") + " --disable-background-networking");
    if (geteuid() == 0) qputenv("QTWEBENGINE_DISABLE_SANDBOX", "1"); // for root it doesn't start otherwise
}
// Runs during static initialisation, before `main` can create the application.
Q_CONSTRUCTOR_FUNCTION(makeRoomForTheBrowser)

WebViewDialog::WebViewDialog()
    : BaseDialog("Pages/WebPageView")
{
    connect(this, &BaseDialog::closed, this, [this] { m_closed.complete(true); });
}

Outcome<bool> WebViewDialog::show(Game& game, const QString& address, const QString& titleKey, const QString& userAgent)
{
    const auto fill = [&](WebViewDialog& dialog) {
        dialog.title = titleKey;
        dialog.page = pageOf(address, ":/assets/pages", game.folder() + "/pages");
        dialog.userAgent = userAgent;
    };
    return game.the<DialogManager>().spawn<WebViewDialog>(DialogShowOption::OnTop, fill)->m_closed.outcome();
}

QUrl WebViewDialog::pageOf(const QString& address, const QString& shippedFolder, const QString& writableFolder)
{
    const QUrl onTheWeb(QString(address).replace(' ', "%20"));
    if (onTheWeb.scheme() == "https" || onTheWeb.scheme() == "http") return onTheWeb;

    // Folder and file names may hold word characters, spaces and hyphens but no dots, so
    // "../a.html" doesn't match and gives an empty URL, while "help/coin shop.html" gives the name
    // "help/coin shop".
    static const QRegularExpression clean(R"(\A((?:[\w -]+/)*[\w -]+)\.html\z)");
    const QString name = clean.match(address).captured(1);
    if (name.isEmpty() || !QFile::exists(shippedFolder + '/' + address)) return {};
    const QString copy = writableFolder + '/' + name;
    QFileInfo(copy).dir().mkpath(".");
    for (const char* extension : { ".jpg", ".js", ".html" }) {
        // `QFile::copy` doesn't overwrite, so an older copy has to go first. A picture or script
        // that isn't shipped is passed over; only the HTML file decides the result.
        QFile::remove(copy + extension);
        QFile::copy(shippedFolder + '/' + name + extension, copy + extension);
    }
    return QFile::exists(copy + ".html") ? QUrl::fromLocalFile(copy + ".html") : QUrl();
}

std::optional<QString> WebViewDialog::messageIn(const QUrl& address)
{
    if (address.scheme() != "brisundal") return {};
    // Decoded after the scheme is cut off: "brisundal:a%20b" gives "a b".
    return QUrl::fromPercentEncoding(address.toEncoded(QUrl::RemoveScheme));
}

bool WebViewDialog::mayNavigateTo(const QUrl& address)
{
    // The comparison with `page` lets a shipped page load, since its local address has neither web
    // scheme.
    if (address.scheme() == "https" || address.scheme() == "http" || address == page) return true;
    const std::optional<QString> message = messageIn(address);
    log(message ? "CallFromJS" : "CallOnHooked", message.value_or(address.toString()));
    if (message) emit messageReceived(*message);
    // A message is refused as navigation too, so the page stays where it is.
    return false;
}

bool WebViewDialog::mayEmbed(const QUrl& address)
{
    return QStringList { "https", "http", "about", "data", "blob" }.contains(address.scheme());
}

void WebViewDialog::log(const QString& event, const QString& message) const
{
    // The dot has to match line breaks as well, or the rest of a query after one would be logged.
    // "a?b" becomes "a", in plain messages as in addresses.
    static const QRegularExpression query("[?#].*", QRegularExpression::DotMatchesEverythingOption);
    QString told = QString(message).remove(query);
    const QString line = QStringLiteral("[WebView] %1[%2]").arg(event, told.replace('\n', ' '));
    if (event.endsWith("Error"))
        qCWarning(pagesLog).noquote() << line;
    else
        qCInfo(pagesLog).noquote() << line;
}
