#pragma once

#include "engine/game.h"
#include "language.h"

#include <QHash>
#include <QVariant>
#include <optional>

class Preferences;

/** The texts of a language that are part of the game: the tables of all folders in assets/texts, as one. */
QHash<QString, QString> builtInTexts(Language language);

/**
 * Everything that a player reads, in the player's language: texts by key, numbers, durations, names.
 *
 * Each language has a table that is part of the game; texts that the server sends later go before it. A text is stored
 * and passed on in the order in which it is read: whoever draws it puts mixed directions in place. Screens use all this
 * as `Texts`, see Texts.qml.
 *
 * A text that a number changes has more lines in the table, named like the `pluralForm`: "daily_mission_2" is "Win {0}
 * games." and "daily_mission_2.one" is "Win a game." Only languages and numbers that need them have such lines.
 */
class LocalizationManager : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(LocalizationManager* current READ current NOTIFY changed)
    Q_PROPERTY(bool rightToLeft READ rightToLeft NOTIFY changed)

public:
    explicit LocalizationManager(Game& game);
    static LocalizationManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<LocalizationManager>(engine); }

    // ---- texts

    /** The text of a key. Without one: the default, or the key itself when there is no default. */
    QString getValue(const QString& key, const QString& defaultValue = {}) const;
    std::optional<QString> tryGetValue(const QString& key) const;
    /** The key that tells why the server refuses; of a reason that no table has, that of an unexpected error. */
    QString refusalKey(const QString& reason) const;

    /**
     * The text of a key with the values in the place of {0}, {1} …; numbers are written as `number` does. The first one
     * decides the text's form.
     */
    Q_INVOKABLE QString of(const QString& key, const QVariantList& values = {}) const;

    /** A word like "and" or "ago" with what stands around it, in the language's order. */
    QString around(const QString& key, const QStringList& values) const;

    /** A player's name as it is; guests and computer players bear names that are keys. */
    Q_INVOKABLE QString playerName(const QString& name) const;

    // ---- numbers and durations, in the language's digits; durations in whole seconds

    Q_INVOKABLE QString number(qint64 value) const; ///< 1,234,567
    Q_INVOKABLE QString amount(qint64 value, const QString& unit) const; ///< 5 gems; `unit` is a key
    Q_INVOKABLE QString range(qint64 first, qint64 last) const; ///< 1–4, read like a sentence
    Q_INVOKABLE QString outOf(qint64 value, qint64 total) const; ///< 1,250 / 2,000
    Q_INVOKABLE QString digits(const QString& text) const; ///< what else is made of numbers: "+50", "x2", "5%"
    Q_INVOKABLE QString secToStringWithDetail(qint64 seconds) const; ///< "01 : 02 : 05", "02 : 05" or "3 days"
    Q_INVOKABLE QString secToString(qint64 seconds) const; ///< the largest unit that fits: "2 hours"
    QString justSecToString(qint64 seconds) const; ///< "05"

    // ---- the language

    Language getCurrentLanguage() const { return m_language; }
    bool isLocal() const { return m_language == Language::Local; }
    bool rightToLeft() const { return isRightToLeft(m_language); }

    /** The player chooses a language. It comes into force when the game is loaded anew, see `languageChosen`. */
    void setLanguage(Language language);

    /** The route service names the language to play in. True when that is another one: the game must be loaded anew. */
    bool setRouterLocalization(const QString& name);

    /** Brings the language that was chosen last into force; false when it already is. */
    bool loadSavedLocalization();

    /** Whether the route service has ever offered `Local` to this player. */
    Q_INVOKABLE bool isLocalAvailable() const;

    // ---- texts from the server

    /** Replaces those that came before. A document that can't be read changes nothing. */
    void loadLiveLocalizedText(const QByteArray& document);
    bool liveLocalizeLoaded() const { return m_liveLocalizeLoaded; }

    /** This object. A binding that reads it is evaluated anew whenever any text may have changed. */
    LocalizationManager* current() { return this; }

signals:
    void changed();
    /** Another language is in force: its live texts are wanted, and its push messages. */
    void languageLoaded(Language language);
    /** To be told to the server and followed by a reload of the game. */
    void languageChosen(Language language);

private:
    using Table = QHash<QString, QString>;

    const Table& tableWith(const QString& name) const;
    std::optional<QString> formFor(qint64 number, const QString& key) const;
    QString filled(const QString& text, const QVariantList& values) const;
    QString written(const QVariant& value) const;
    bool load(Language language);

    Preferences& m_preferences;
    const Language m_buildLanguage; // until the player or the route service chooses one
    Language m_language = Language::English;
    bool m_hasLanguage = false;
    mutable Table m_localizedText; // read when the first text is wanted, which is after the first frame
    Table m_liveLocalizedText;
    bool m_liveLocalizeLoaded = false;
};
