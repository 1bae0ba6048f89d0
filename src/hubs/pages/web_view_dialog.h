#pragma once

#include "kit/base_dialog.h"

/**
 * A web page inside the game, under a title bar. The browser's engine is loaded with the first one.
 *
 *     co_await WebViewDialog::show(game(), prepareServiceURL(game(), address).toString(), "blog");
 */
class WebViewDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER title NOTIFY filled) ///< a key
    Q_PROPERTY(QUrl page MEMBER page CONSTANT) ///< empty when the address leads nowhere
    Q_PROPERTY(QString userAgent MEMBER userAgent CONSTANT)

public:
    WebViewDialog();

    /** `address` is on the web, or the path of a page that is built in under :/assets/pages. The outcome comes when the
     * dialog closes. */
    static Outcome<bool> show(Game& game, const QString& address, const QString& titleKey, const QString& userAgent = {});
    /** A shipped page is copied, with its picture and its script, to where the engine can read it. */
    static QUrl pageOf(const QString& address, const QString& shippedFolder, const QString& writableFolder);

    /** A page sends a message by going to "brisundal:TEXT". Nothing for any other address. */
    static std::optional<QString> messageIn(const QUrl& address);
    /** Whether the page may go there. */
    Q_INVOKABLE bool mayNavigateTo(const QUrl& address);
    /** Whether a frame inside the page may. */
    Q_INVOKABLE static bool mayEmbed(const QUrl& address);
    /** Addresses may hold the player's token, so no query is logged. */
    Q_INVOKABLE void log(const QString& event, const QString& message) const;

    QString title;
    QUrl page;
    QString userAgent;

signals:
    void filled();
    void messageReceived(const QString& message);

private:
    Promise<bool> m_closed;
};

/** Tells whoever must know that the player is back from an event outside the game, where prizes may have been won. */
class ExternalLiveOps : public QObject {
    Q_OBJECT

signals:
    void webDialogClosed();
};
