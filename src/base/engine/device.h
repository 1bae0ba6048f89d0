#pragma once

#include <QString>

class Game;
class QUrl;

/** The device that the game runs on, as far as the game may know it. */
class Device {
public:
    explicit Device(Game& game);
    /** `machine` is the id that the system gives the machine, empty where it has none. */
    Device(const QString& folder, const QByteArray& machine);

    /**
     * The same in every run on this device, also after the game was installed anew, and another for each local player. It
     * doesn't tell the machine's own id. Where there is none, one is drawn and kept in the game's folder; a kept one stays.
     */
    const QString& id() const { return m_id; }

    static QString applicationId();
    static QString version(); ///< the application's
    static QString platform(); ///< "android" or "ios": the servers know no other

    /**
     * Opens a page, a mail or a page in an app store. Links come from servers, so no other kind is opened: false.
     * Take `kit/open_link.h`, which tells the player.
     */
    [[nodiscard]] static bool openLink(const QUrl& link);

private:
    QString m_id;
};
