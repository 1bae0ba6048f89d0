#include "local_notifications.h"

#include "engine/clock.h"
#include "engine/preferences.h"
#include "engine/random.h"
#include "localization.h"
#include "wire/names.h"

#include <QLoggingCategory>

Q_LOGGING_CATEGORY(notifications, "brisundal.notifications")

static const QString enabledKey = Preferences::keep("notification");
static const NotificationScheduler::Channel channel { "Brisundal", "Brisundal_Channel",
    "Brisundal_Local_Notifications_Channel" };

void NotificationScheduler::registerChannel(const Channel& channel)
{
    qCInfo(notifications) << "channel" << channel.name;
}

int NotificationScheduler::schedule(const Notification& notification)
{
    qCInfo(notifications) << notification.fireTime << notification.title << notification.text;
    return 0;
}

void NotificationScheduler::cancel(int id)
{
    qCInfo(notifications) << "cancelled" << id;
}

void NotificationScheduler::cancelAll()
{
    qCInfo(notifications) << "cancelled all";
}

LocalNotificationManager::LocalNotificationManager(Game& game)
    : m_game(game)
    , m_preferences(game.the<Preferences>())
    , m_scheduler(game.the<NotificationScheduler>())
{
    m_scheduler.cancelAll();
    if (m_preferences.get<int>(enabledKey, 1) == 1) setShowNotification(true);
}

void LocalNotificationManager::setShowNotification(bool show)
{
    m_preferences.set(enabledKey, int(show));
    if (show == m_showNotification) return;
    m_showNotification = show;
    if (show)
        m_scheduler.registerChannel(channel);
    else
        m_scheduler.cancelAll();
}

void LocalNotificationManager::setTimedLocalNotifications()
{
    constexpr int hour = 3600;
    setLocalNotification(LocalNotificationType::NoReturn24, 84000); // before the hour at which they played yesterday
    setLocalNotification(LocalNotificationType::NoReturn72, 72 * hour);
    setLocalNotification(LocalNotificationType::NoReturn1Week, 7 * 24 * hour);
}

void LocalNotificationManager::setLocalNotification(LocalNotificationType type, int delay)
{
    if (!m_showNotification) return;
    const QString name = nameOf(type);
    QString text = name;
    QString title = name + "_title";
    if (type == LocalNotificationType::CalendarReward) {
        const QString variant = QString::number(m_game.the<Random>().bounded(1, 4));
        text = "calendar_notif" + variant;
        title = "calendar_notif_title" + variant;
    }
    if (type == LocalNotificationType::FreeShopItem) {
        text = "notif_free_shop_item_message";
        title = "notif_free_shop_item_title";
    }
    if (type != LocalNotificationType::GiftGrabNotif) cancel(name); // each gift has a reminder of its own
    schedule(name, title, text, delay);
}

static QString ticketKey(TournamentType tournament)
{
    return nameOf(tournament) + "_ticket";
}

void LocalNotificationManager::setTournamentLocalNotification(TournamentType tournament, int delay)
{
    using enum TournamentType;
    if (!m_showNotification) return;
    if (tournament != PrizeRoad && tournament != DiceWorld && tournament != Physical && tournament != DeckGrid) return;
    const QString key = ticketKey(tournament);
    schedule(key, key + "_title", key, delay);
}

void LocalNotificationManager::cancelTournamentLocalNotification(TournamentType tournament)
{
    cancel(ticketKey(tournament));
}

void LocalNotificationManager::schedule(const QString& key, const QString& title, const QString& text, int delay)
{
    const auto& texts = m_game.the<LocalizationManager>();
    const QDateTime fireTime = m_game.clock().device().addSecs(delay);
    m_preferences.set(
        key, m_scheduler.schedule({ channel.id, texts.getValue(title), texts.getValue(text), "small", "large", fireTime }));
}

void LocalNotificationManager::cancel(const QString& key)
{
    if (!m_preferences.has(key)) return;
    m_scheduler.cancel(m_preferences.get<int>(key));
    m_preferences.remove(key);
}
