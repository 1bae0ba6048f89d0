#include "profile_cache.h"

#include "engine/preferences.h"

#include <QJsonDocument>

ProfileCache::ProfileCache(Game& game)
    : m_preferences(game.the<Preferences>())
{
}

static QString key(int userId)
{
    return "c" + QString::number(userId);
}

void ProfileCache::put(int userId, const QJsonObject& profile)
{
    m_preferences.set(key(userId), QString::fromUtf8(QJsonDocument(profile).toJson(QJsonDocument::Compact)));
    emit cached(userId);
}

QJsonObject ProfileCache::get(int userId) const
{
    return QJsonDocument::fromJson(m_preferences.get<QString>(key(userId)).toUtf8()).object();
}
