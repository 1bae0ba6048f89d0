#pragma once

#include <QString>

class Game;
class Preferences;

/**
 * The addresses of the content server, all below a base address that the route's answer names.
 *
 * The base address is kept, so that the next run can begin with it.
 */
class ContentBundleData {
public:
    explicit ContentBundleData(Game& game);

    QString remoteUrl() const;
    /** A null text brings back the default. */
    void setRemoteUrl(const QString& url);
    /** Whether a route's answer has ever named one on this device. */
    bool hasCachedRemoteUrl() const;

    QString contentBundlesRemoteUrl() const; ///< below it are the catalog and the files that it names
    QString staticsRemoteUrl() const; ///< below it are single pictures; ends in a slash

private:
    Game& m_game;
    Preferences& m_preferences;
};
