#pragma once

#include "engine/game.h"
#include "tournament_kinds.h"

#include <QDateTime>

class Preferences;

/**
 * Where reminders go that the device shows while the game is closed.
 *
 * This one only writes them to the log, in the category "brisundal.notifications". A device's own derives from it and is
 * put in place before anything else: `game.keep<NotificationScheduler>(std::make_unique<…>())`.
 */
class NotificationScheduler {
public:
    /** Under what the device lists the game's reminders in its settings. */
    struct Channel {
        QString id, name, description;
    };
    struct Notification {
        QString channelId;
        QString title;
        QString text; ///< shown in full
        QString smallIcon, largeIcon;
        QDateTime fireTime; ///< by the device's clock
    };

    virtual ~NotificationScheduler() = default;

    virtual void registerChannel(const Channel& channel);
    virtual int schedule(const Notification& notification); ///< gives an id to cancel it with
    virtual void cancel(int id);
    virtual void cancelAll(); ///< also those that are shown already
};

/** What the game reminds of. The names are keys of texts and preferences. */
enum class LocalNotificationType { NoReturn24, NoReturn72, NoReturn1Week, GiftGrabNotif, CalendarReward, FreeShopItem };

/**
 * Reminds players who are away: of coming back, of a gift, of a new ticket.
 *
 * Each start of the game cancels all reminders, so this must exist from the start on; the login schedules anew.
 */
class LocalNotificationManager {
public:
    explicit LocalNotificationManager(Game& game);

    bool showNotification() const { return m_showNotification; }
    void setShowNotification(bool show);

    void setTimedLocalNotifications(); ///< that the player hasn't come back
    void setLocalNotification(LocalNotificationType type, int delay); ///< in so many seconds
    /** That there is a new ticket; nothing for tournaments without tickets of their own. */
    void setTournamentLocalNotification(TournamentType tournament, int delay);
    void cancelTournamentLocalNotification(TournamentType tournament);

private:
    void schedule(const QString& key, const QString& title, const QString& text, int delay);
    void cancel(const QString& key);

    Game& m_game;
    Preferences& m_preferences;
    NotificationScheduler& m_scheduler;
    bool m_showNotification = false;
};
