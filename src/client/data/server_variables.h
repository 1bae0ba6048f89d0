#pragma once

#include <QHash>
#include <QString>
#include <type_traits>
#include <vector>

/** One setting, as a login reply lists it. */
struct ServerVariable {
    QString key;
    QString value;

    template <class Fields> void fields(Fields& field)
    {
        field("key", key);
        field("value", value);
    }
};

/**
 * The server's settings for the game, by name: prices, limits, switches. Every login brings them anew.
 *
 * Each reader names the default that holds when the server is silent: `variables.getValue("clan_max_user_count", 50)`.
 */
class ServerVariables {
public:
    /** Replaces all of them. */
    void setData(const std::vector<ServerVariable>& list);

    bool hasKey(const QString& key) const { return m_values.contains(key); }

    /** For int, bool, float, double and texts. A text that isn't of the type asked for reads as the fallback. */
    template <class T> T getValue(const QString& key, const T& fallback) const
    {
        if (!hasKey(key)) return fallback;
        const QString text = m_values.value(key);
        bool fits = true;
        T value;
        if constexpr (std::is_same_v<T, QString>)
            value = text;
        else if constexpr (std::is_same_v<T, bool>)
            value = toBool(text, fits);
        else if constexpr (std::is_integral_v<T>)
            value = text.toInt(&fits);
        else
            value = T(toNumber(text, fits));
        if (!fits) tellUnfit(key, text);
        return fits ? value : fallback;
    }
    QString getValue(const QString& key, const char* fallback) const { return getValue<QString>(key, fallback); }

private:
    static bool toBool(const QString& text, bool& fits);
    static double toNumber(const QString& text, bool& fits);
    static void tellUnfit(const QString& key, const QString& text);

    QHash<QString, QString> m_values;
};
