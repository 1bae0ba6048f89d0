#pragma once

#include "engine/game.h"

#include <QHash>

#include "wire/fields.h"

/** One of the settings that the server keeps for a player, as it travels. */
struct UserSetting {
    QString type; ///< what it belongs to: "FreeDice"
    QString key; ///< its name there: "item_1"
    QString value;

    template <class Fields> void fields(Fields& field)
    {
        field(required("type"), type);
        field(required("key"), key);
        field("value", value);
    }
};

/**
 * Small things that the server remembers of this player: which gifts were collected, how far an introduction went.
 *
 * Only the server changes them, as its answer to something else; the replies to login and menu bring all of them anew.
 */
class UserSettingsManager : public QObject {
    Q_OBJECT

public:
    explicit UserSettingsManager(Game&) { }

    /** Replaces all of them. Of two that are alike the last counts. */
    void initialize(const std::vector<UserSetting>& settings);
    void addOrUpdate(const UserSetting& setting);

    bool has(const QString& type, const QString& key) const { return m_values.contains({ type, key }); }
    QString getString(const QString& type, const QString& key, const QString& fallback = {}) const;
    /** The fallback also stands in for a text that is no number. */
    qint64 getLong(const QString& type, const QString& key, qint64 fallback) const;
    int getInt(const QString& type, const QString& key, int fallback) const;
    /** Whatever isn't exactly "0" means yes. */
    bool getBool(const QString& type, const QString& key, bool fallback) const;

signals:
    void changed();

private:
    QHash<std::pair<QString, QString>, QString> m_values; // by type and key
};
