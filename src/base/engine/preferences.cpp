#include "preferences.h"

#include "game.h"

#include <QSet>

/** Without their numbers. Whoever declares a key adds it, so they are complete before any game begins. */
static QSet<QString>& deviceKeys()
{
    static QSet<QString> keys;
    return keys;
}

QString Preferences::keep(const QString& key)
{
    deviceKeys().insert(key);
    return key;
}

Preferences::Preferences(Game& game)
    : m_file(game.folder() + "/preferences.json")
{
    m_writer.setMaxThreadCount(1); // what is newer is written later
    const std::optional<QJsonObject> kept = m_file.read();
    if (!kept) m_file.setAside();
    for (const QString& key : kept.value_or(QJsonObject()).keys())
        m_values.insert(key, kept->value(key));
}

Preferences::~Preferences()
{
    save();
}

void Preferences::remove(const QString& key)
{
    if (!has(key)) return;
    m_values.remove(key);
    changed();
}

void Preferences::clear()
{
    m_values.removeIf([](auto value) {
        QStringView name = value.key();
        while (!name.isEmpty() && name.back().isDigit())
            name.chop(1);
        return !deviceKeys().contains(name.toString());
    });
    m_writer.waitForDone(); // what it has half written is no rest
    m_file.removeRests();
    changed();
}

void Preferences::put(const QString& key, const QJsonValue& value)
{
    if (m_values.value(key) == value) return;
    m_values.insert(key, value);
    changed();
}

void Preferences::changed()
{
    if (std::exchange(m_unsaved, true)) return;
    QMetaObject::invokeMethod(this, &Preferences::save, Qt::QueuedConnection); // all of a moment's changes at once
}

void Preferences::save()
{
    if (!std::exchange(m_unsaved, false)) return;
    m_writer.clear(); // what still waits there is older
    m_writer.start([file = m_file, values = m_values] {
        QJsonObject content;
        for (const auto& [key, value] : values.asKeyValueRange())
            content.insert(key, value);
        file.write(content);
    });
}
