#include "profile_cache.h"

#include "engine/preferences.h"

#include <QJsonDocument>

ProfileCache::ProfileCache(Game& game)
    : m_preferences(game.the<Preferences>())
{
}

static constexpr qsizetype mostProfiles = 500; // more than anybody has friends
static const QString latestKey = QStringLiteral("latest_profiles"); // the others' keys, the latest first

static QString key(int userId)
{
    return "c" + QString::number(userId);
}

void ProfileCache::put(int userId, const QJsonObject& profile)
{
    m_preferences.set(key(userId), QString::fromUtf8(QJsonDocument(profile).toJson(QJsonDocument::Compact)));
    QStringList latest = m_preferences.get<QString>(latestKey).split(' ', Qt::SkipEmptyParts);
    latest.removeOne(key(userId));
    latest.prepend(key(userId));
    while (latest.size() > mostProfiles)
        m_preferences.remove(latest.takeLast());
    m_preferences.set(latestKey, latest.join(' '));
    emit cached(userId);
}

QJsonObject ProfileCache::get(int userId) const
{
    return QJsonDocument::fromJson(m_preferences.get<QString>(key(userId)).toUtf8()).object();
}
