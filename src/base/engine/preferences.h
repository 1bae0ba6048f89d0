#pragma once

#include "json_file.h"

#include <QHash>
#include <QJsonValue>
#include <QObject>
#include <QThreadPool>

class Game;

/**
 * The game's small memory between two runs: texts and numbers by key.
 *
 * Whatever changes is in the game's folder a moment later. A thread writes it there, so that no tap waits for the disk.
 * Passwords and tokens don't belong here but in `Secrets`.
 */
class Preferences : public QObject {
    Q_OBJECT

public:
    explicit Preferences(Game& game);
    ~Preferences() override;

    bool has(const QString& key) const { return m_values.contains(key); }

    /** `get<int>("Rated")`, `get<QString>("Username", "-1")`: the fallback also stands in for a value of another kind. */
    template <class T> T get(const QString& key, const T& fallback = {}) const
    {
        const QJsonValue value = m_values.value(key);
        if constexpr (std::is_integral_v<T>)
            return T(value.toInteger(fallback));
        else if constexpr (std::is_floating_point_v<T>)
            return T(value.toDouble(fallback));
        else
            return value.toString(fallback);
    }

    template <class T> void set(const QString& key, const T& value)
    {
        if constexpr (std::is_integral_v<T>)
            put(key, qint64(value));
        else if constexpr (std::is_floating_point_v<T>)
            put(key, double(value));
        else
            put(key, QString(value));
    }

    void remove(const QString& key);
    /** Forgets all that belongs to the player. */
    void clear();
    /**
     * Gives back a key whose values belong to the device, also those with a number behind the key:
     *
     *     static const QString tokenKey = Preferences::keep("NTK");
     */
    static QString keep(const QString& key);

    /** For tests that look into the folder: until the disk has what the last moment has changed. */
    void waitUntilSaved() { m_writer.waitForDone(); }

private:
    void put(const QString& key, const QJsonValue& value);
    void changed();
    void save();

    JsonFile m_file;
    QHash<QString, QJsonValue> m_values; ///< a JSON object would keep every text that it ever held
    bool m_unsaved = false;
    QThreadPool m_writer; ///< one thread; it ends when all is written
};
