#pragma once

#include "kit/base_dialog.h"

/**
 * A page of the platform, over the whole screen. It brings its own way out, and talks to the game in messages.
 *
 * A message can change the account or wipe the device, so only the platform is heard. From the moment that the view heads
 * for another origin, nothing counts until a page of the platform has been loaded whole again. The browser doesn't
 * tell which frame has sent a message, so a page of the platform gets no frames of other origins.
 */
class WebViewPanel : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl page MEMBER page CONSTANT)
    Q_PROPERTY(QString userAgent READ userAgent CONSTANT)
    Q_PROPERTY(bool slow MEMBER m_slow NOTIFY changed) ///< by now the page should be there
    Q_PROPERTY(bool abroad MEMBER m_abroad NOTIFY changed) ///< what shows may not be the platform's

public:
    WebViewPanel();

    QString userAgent() const { return {}; } ///< the browser's own

    // For the browser

    Q_INVOKABLE bool mayNavigateTo(const QUrl& address);
    Q_INVOKABLE bool mayEmbed(const QUrl& address) const;
    Q_INVOKABLE void onLoaded(const QUrl& address);
    Q_INVOKABLE void log(const QString& event, const QString& message) const;

    QUrl page;

signals:
    void changed();
    void messageReceived(const QString& message);

protected:
    void start() override;

private:
    void setAbroad(bool abroad);

    bool m_slow = false;
    bool m_abroad = false;
    bool m_headsHome = true; ///< the last address that it went for is the platform's
};
