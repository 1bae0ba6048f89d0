#include "localization.h"

#include "build_settings.h"
#include "engine/preferences.h"
#include "engine/registry.h"
#include "wire/names.h"

#include <QDir>
#include <QFile>
#include <QRegularExpression>
#include <QXmlStreamReader>

static const QString languageKey = Preferences::keep("Lang"); // whoever plays on this device reads it
static const QString localAvailableKey = Preferences::keep("local_available");

// Unicode's isolates: what stands between them keeps its order and doesn't change that of what stands around it.
// Arabic digits run from the right around a slash or a colon, so within a number the order is forced.
static QString isolatedLeftToRight(const QString& text)
{
    return QStringLiteral("\u2066\u202D%1\u202C\u2069").arg(text);
}

static QString isolated(const QString& text)
{
    return u'\u2068' + text + u'\u2069';
}

static const QString unbreakable("\u00A0"); // a space within a time or an amount, which stays in one line

static bool hasRightToLeftLetters(const QString& text)
{
    return std::any_of(text.begin(), text.end(),
        [](QChar letter) { return letter.direction() == QChar::DirR || letter.direction() == QChar::DirAL; });
}

/** The texts of a document, or nothing when it is not well-formed. */
static std::optional<QHash<QString, QString>> readTable(const QByteArray& document)
{
    QHash<QString, QString> table;
    QXmlStreamReader xml(document);
    while (!xml.atEnd()) {
        if (xml.readNext() != QXmlStreamReader::StartElement || xml.name() != u"Item") continue;
        const QString key = xml.attributes().value("Key").toString();
        if (table.contains(key)) qWarning().noquote() << "liveLocalize duplicate key:" << key;
        table.insert(key, xml.attributes().value("Value").toString());
    }
    if (!xml.hasError()) return table;
    qWarning().noquote() << "Texts can't be read:" << xml.errorString() << "in line" << xml.lineNumber();
    return {};
}

QHash<QString, QString> builtInTexts(Language language)
{
    QHash<QString, QString> all;
    for (const QFileInfo& folder : QDir(":/assets/texts").entryInfoList()) {
        QFile file(folder.filePath() + '/' + nameOf(language) + ".xml");
        const auto table = file.open(QIODevice::ReadOnly) ? readTable(file.readAll()) : std::nullopt;
        if (!table) qFatal("There are no texts in %s", qPrintable(file.fileName()));
        for (auto text = table->begin(); text != table->end(); ++text)
            registerOnce(all, text.key(), *text, "text");
    }
    return all;
}

LocalizationManager::LocalizationManager(Game& game)
    : m_preferences(game.the<Preferences>())
    , m_buildLanguage(game.the<BuildSettings>().getDefaultLanguage())
{
    loadSavedLocalization();
}

QString LocalizationManager::getValue(const QString& key, const QString& defaultValue) const
{
    return tryGetValue(key).value_or(defaultValue.isNull() ? key : defaultValue);
}

QString LocalizationManager::refusalKey(const QString& reason) const
{
    return tryGetValue(reason) ? reason : "unexpected_error_occured";
}

std::optional<QString> LocalizationManager::tryGetValue(const QString& key) const
{
    const QString name = key.trimmed().remove(' ');
    const Table& table = tableWith(name);
    const auto text = table.find(name);
    return text != table.end() ? std::optional(*text) : std::nullopt;
}

/** The table that has the say about a text: the server's, if it has sent one. */
const LocalizationManager::Table& LocalizationManager::tableWith(const QString& name) const
{
    if (m_liveLocalizedText.contains(name)) return m_liveLocalizedText;
    if (m_localizedText.isEmpty()) m_localizedText = builtInTexts(m_language);
    return m_localizedText;
}

/** The text that a number wants in place of the usual one, if there is any. */
std::optional<QString> LocalizationManager::formFor(qint64 number, const QString& key) const
{
    const Table& table = tableWith(key);
    const auto text = table.find(key + '.' + pluralForm(m_language, number));
    return text != table.end() ? std::optional(*text) : std::nullopt;
}

QString LocalizationManager::of(const QString& key, const QVariantList& values) const
{
    const auto number = std::ranges::find_if(values, [](const QVariant& it) { return it.typeId() != QMetaType::QString; });
    const auto form = number != values.end() ? formFor(number->toLongLong(), key) : std::nullopt;
    return filled(form ? *form : getValue(key), values);
}

QString LocalizationManager::filled(const QString& text, const QVariantList& values) const
{
    if (values.isEmpty()) return text;

    static const QRegularExpression placeholder("\\{(\\d+)\\}");
    QString filled;
    qsizetype from = 0;
    for (const QRegularExpressionMatch& match : placeholder.globalMatch(text)) {
        const int index = match.capturedView(1).toInt();
        if (index >= values.size()) continue;
        filled += text.mid(from, match.capturedStart() - from) + written(values[index]);
        from = match.capturedEnd();
    }
    return filled + text.mid(from);
}

/** A value as it stands within a sentence. */
QString LocalizationManager::written(const QVariant& value) const
{
    if (value.typeId() != QMetaType::QString) {
        const double number = value.toDouble();
        if (number == std::floor(number)) return this->number(qint64(number));
        return digits(numbersOf(m_language).toString(number, 'f', QLocale::FloatingPointShortest));
    }
    const QString text = value.toString();
    return rightToLeft() || hasRightToLeftLetters(text) ? isolated(text) : text;
}

QString LocalizationManager::around(const QString& key, const QStringList& values) const
{
    const QString text = getValue(key);
    if (text.contains("{0}")) return filled(text, { values.begin(), values.end() });
    QStringList words = values; // a server may send the bare word
    words.insert(1, text);
    return words.join(' ');
}

QString LocalizationManager::playerName(const QString& name) const
{
    return (name == "Guest" || name.startsWith("Bot_") ? getValue(name) : name).trimmed();
}

QString LocalizationManager::number(qint64 value) const
{
    return digits(numbersOf(m_language).toString(value));
}

/** A unit stands behind its number; a form of its own says where the number goes, which an Arabic dual doesn't need. */
QString LocalizationManager::amount(qint64 value, const QString& unit) const
{
    const auto form = formFor(value, unit);
    QString text = form ? filled(*form, { value }) : number(value) + ' ' + getValue(unit);
    return text.replace(" ", unbreakable);
}

QString LocalizationManager::range(qint64 first, qint64 last) const
{
    const QString text = number(first) + u'–' + number(last);
    return rightToLeft() ? QStringLiteral("\u2067%1\u2069").arg(text) : text;
}

QString LocalizationManager::outOf(qint64 value, qint64 total) const
{
    const QLocale& numbers = numbersOf(m_language);
    return digits(numbers.toString(value) + " / " + numbers.toString(total));
}

QString LocalizationManager::digits(const QString& text) const
{
    const QString local = fixNumbers(text, m_language);
    return rightToLeft() && !hasRightToLeftLetters(text) ? isolatedLeftToRight(local) : local;
}

static QString twoDigits(qint64 number)
{
    return QString("%1").arg(number, 2, 10, QChar('0'));
}

QString LocalizationManager::justSecToString(qint64 seconds) const
{
    return digits(twoDigits(seconds));
}

QString LocalizationManager::secToStringWithDetail(qint64 seconds) const
{
    if (seconds >= 86400) return secToString(seconds);
    QStringList parts = { twoDigits(seconds / 60 % 60), twoDigits(seconds % 60) };
    if (seconds >= 3600) parts.prepend(twoDigits(seconds / 3600));
    return digits(parts.join(unbreakable + ':' + unbreakable));
}

QString LocalizationManager::secToString(qint64 seconds) const
{
    static const std::pair<int, const char*> units[] = { { 86400, "day" }, { 3600, "hour" }, { 60, "min" }, { 1, "sec" } };
    const auto* unit
        = std::find_if(std::begin(units), std::end(units) - 1, [=](auto& unit) { return seconds >= unit.first; });
    return amount(seconds / unit->first, unit->second);
}

void LocalizationManager::setLanguage(Language language)
{
    m_preferences.set(languageKey, int(language));
    emit languageChosen(language);
}

bool LocalizationManager::setRouterLocalization(const QString& name)
{
    const Language language = fromName<Language>(name).value_or(m_language);
    if (language == Language::Local) m_preferences.set(localAvailableKey, 1);
    return load(language);
}

bool LocalizationManager::loadSavedLocalization()
{
    const auto saved = Language(m_preferences.get<int>(languageKey, int(m_buildLanguage)));
    return load(nameOf(saved).isEmpty() ? m_buildLanguage : saved);
}

bool LocalizationManager::isLocalAvailable() const
{
    return m_preferences.get<int>(localAvailableKey) == 1;
}

bool LocalizationManager::load(Language language)
{
    if (language == m_language && m_hasLanguage) return false;

    m_localizedText.clear();
    m_hasLanguage = true;
    m_language = language;
    m_preferences.set(languageKey, int(language));
    emit changed();
    emit languageLoaded(language);
    return true;
}

void LocalizationManager::loadLiveLocalizedText(const QByteArray& document)
{
    const std::optional<Table> table = readTable(document);
    if (!table) return;
    m_liveLocalizedText = *table;
    if (!table->isEmpty()) m_liveLocalizeLoaded = true;
    emit changed();
}
