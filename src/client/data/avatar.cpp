/*
 * Converts avatars between their text, their numbers and the names of their pictures. The five
 * parts are kept while a complete avatar covers them, and show again only when a part is set.
 */
#include "avatar.h"

#include "wire/names.h"

#include <QJsonDocument>
#include <QJsonObject>

// In the order of `AvatarPart`, as the index serves for both.
static constexpr std::array keys { "F", "E", "M", "H", "A" }; // by part

QString avatarLayer(AvatarPart part, int number)
{
    return "avatar/" + nameOf(part).toLower() + '_' + QString::number(number);
}

UserAvatarData::UserAvatarData(const QString& text)
{
    const QJsonObject avatar = QJsonDocument::fromJson(text.toUtf8()).object();
    // A missing member counts as 0. Clamped before the cast, which is undefined for numbers beyond
    // int: 1e12 becomes 1'000'000'000.
    const auto number = [&](const char* key) { return int(std::clamp(avatar[QLatin1String(key)].toDouble(), -1e9, 1e9)); };
    for (size_t i = 0; i < keys.size(); ++i)
        m_parts[i] = number(keys[i]);
    if (avatar.contains("C")) m_complete = number("C");
}

QString UserAvatarData::toString() const
{
    QStringList members;
    const auto add = [&](const char* key, int number) { members << QString("\"%1\":%2").arg(key).arg(number); };
    // The covered parts are written as well, so they survive the way through the text.
    if (m_complete) add("C", *m_complete);
    for (size_t i = 0; i < keys.size(); ++i)
        add(keys[i], m_parts[i]);
    return '{' + members.join(',') + '}';
}

void UserAvatarData::setAvatarPart(AvatarPart part, int number)
{
    m_complete.reset();
    if (part == AvatarPart::Complete)
        m_complete = number;
    else
        m_parts.at(size_t(part)) = number;
}

int UserAvatarData::getAvatarPartIndex(AvatarPart part) const
{
    if (part == AvatarPart::Complete) return m_complete.value_or(-1);
    // Under a complete avatar no single part shows.
    return m_complete ? -1 : m_parts.at(size_t(part));
}

QStringList UserAvatarData::layers() const
{
    if (m_complete) return { avatarLayer(AvatarPart::Complete, *m_complete) };
    QStringList layers;
    for (size_t i = 0; i < m_parts.size(); ++i)
        layers << avatarLayer(AvatarPart(i), m_parts[i]);
    return layers;
}
