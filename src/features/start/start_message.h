#pragma once

#include <QUrl>
#include <QtQml/qqmlregistration.h>

#include "route_data.h"

class DialogMessage;
class Game;

/** What a player can answer to a start that has something to say. */
namespace StartChoice {
Q_NAMESPACE
QML_ELEMENT

enum Kind {
    Read, ///< goes on
    Continue, ///< goes on without the new version
    Retry, ///< starts again
    NewAccount, ///< forgets the account of this device and starts again
    OpenUrl,
    Download,
    SupportEmail,
    TelegramGroup,
    CopyId,
};
Q_ENUM_NS(Kind)
}

/**
 * All that a start may have to say: news, a new version, or why it goes no further and what can be done about that.
 *
 * Texts are keys, or ready texts where no table has them.
 */
struct StartMessage {
    QString title;
    QString message;
    QString picture;
    QList<int> choices; ///< of `StartChoice`
    QString updateLog = {}; ///< what a new version brings
    QString userId = {}; ///< what support wants to know
    QUrl url = {}; ///< where `OpenUrl` and `Download` lead

    static StartMessage announcement(const RouteData::AnnouncementData& announcement);
    static StartMessage maintenance(Game& game, const RouteData::MaintenanceData& maintenance);
    static StartMessage update(Game& game, const RouteData::VersionData& version);
    static StartMessage noConnection();
    /** The server has answered, but not with all that the game needs. */
    static StartMessage incomplete();
    /** The device keeps the password locked; for ever, if its keychain is another one now. */
    static StartMessage locked();
    /** The game's folder can't be written. */
    static StartMessage noStorage();
    static StartMessage accountError(Game& game, int errorCode);
};

/** No single tap gives up an account: the second button is the yes. */
DialogMessage* askToStartAnew(Game& game);
