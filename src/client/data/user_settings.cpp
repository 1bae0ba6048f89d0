#include "user_settings.h"

void UserSettingsManager::initialize(const std::vector<UserSetting>& settings)
{
    m_values.clear();
    for (const UserSetting& setting : settings)
        m_values.insert({ setting.type, setting.key }, setting.value);
    emit changed();
}

void UserSettingsManager::addOrUpdate(const UserSetting& setting)
{
    m_values.insert({ setting.type, setting.key }, setting.value);
    emit changed();
}

QString UserSettingsManager::getString(const QString& type, const QString& key, const QString& fallback) const
{
    return m_values.value({ type, key }, fallback);
}

qint64 UserSettingsManager::getLong(const QString& type, const QString& key, qint64 fallback) const
{
    bool isNumber = false;
    const qint64 value = getString(type, key).toLongLong(&isNumber);
    return isNumber ? value : fallback;
}

int UserSettingsManager::getInt(const QString& type, const QString& key, int fallback) const
{
    bool isNumber = false;
    const int value = getString(type, key).toInt(&isNumber);
    return isNumber ? value : fallback;
}

bool UserSettingsManager::getBool(const QString& type, const QString& key, bool fallback) const
{
    return has(type, key) ? getString(type, key) != "0" : fallback;
}
