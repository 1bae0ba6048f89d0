#pragma once

#include "engine/component.h"

#include <QPointer>

class WebViewPanel;

/**
 * The client of the studio's platform: it opens its pages, does what they ask for, and calls its API.
 *
 * The token that all this needs comes from the game's server, see `VelmoraPlatformHandler`. It is kept in memory only, and
 * travels only encrypted or on this machine.
 */
class VelmoraPlatformManager : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(StudioPlatform)
    QML_SINGLETON
    Q_PROPERTY(bool linked READ isLinkedToAccount NOTIFY linkChanged)

public:
    explicit VelmoraPlatformManager(Game& game)
        : Component(game)
    {
    }
    static VelmoraPlatformManager* create(QQmlEngine* engine, QJSEngine*)
    {
        return singleFor<VelmoraPlatformManager>(engine);
    }

    void initialize(const QString& accessToken, bool isLinked, bool isDevelopmentMode);
    /** Another player has the device: the former one's token is no longer used. */
    void forget();
    bool isInitialized() const { return !m_accessToken.isEmpty(); }

    /** The game's account is linked to one of the platform. */
    bool isLinkedToAccount() const { return m_isLinked; }
    void setIsLinkedToAccount(bool isLinked);

    // One page at a time. Without a token the player is told that the platform can't be reached.

    void openProfilePage() { openPage("profile"); }
    void openShopPage() { openPage("shop"); }
    void openReferralPage() { openPage("referral"); }
    void tellUnavailable();

    // Nothing comes of a call that fails.

    Outcome<std::optional<int>> getCoinBalance();
    Outcome<std::optional<int>> getReferralCollectableRewardCount();

signals:
    void linkChanged();
    void webViewStartedClosing();
    void webViewClosed();
    // What a page has asked for, once it is gone
    void newLoginReceived(const QString& token);
    void logOutReceived();

private:
    using NumberReader = std::optional<int> (*)(const QByteArray& body);

    void openPage(const QString& name);
    void obey(const QString& message);
    void hideWebView(std::function<void()> afterwards = {});
    Routine watchPanel();
    Outcome<std::optional<int>> call(const QString& path, NumberReader reader);
    Routine sendWebRequest(Promise<std::optional<int>> result, QString path, NumberReader reader);

    QString m_accessToken;
    bool m_isLinked = false;
    bool m_isDevelopmentMode = false;
    QPointer<WebViewPanel> m_panel;
    std::function<void()> m_afterClosing;
};
