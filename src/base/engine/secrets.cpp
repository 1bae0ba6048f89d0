#include "secrets.h"

#include "clock.h"
#include "device.h"

#include <QJsonDocument>

static constexpr double patience = 15; // seconds; the player may have to unlock the keychain first

static ConditionWait answered(const Outcome<QString>& answer, const Clock& clock)
{
    return until(
        [&answer, &clock, latest = clock.realTime() + patience] { return !answer.open() || clock.realTime() > latest; });
}

Secrets::Secrets(Game& game)
    : Component(game)
    , m_file(game.folder() + "/secrets.json")
    , m_copy(game.folder() + "/secrets.copy.json")
    , m_entry(the<Device>().id())
{
    readFile();
}

void Secrets::useKeychain(std::unique_ptr<Keychain> keychain)
{
    m_keychain = std::move(keychain);
    if (!m_values.isEmpty()) changed(); // so far the file had to do
}

/** A file has the secrets, or tells that the keychain has them. Where there are none, there is no file. */
static bool isWhole(const QJsonObject& content)
{
    return content.contains("keychain") || !content["secrets"].toObject().isEmpty();
}

void Secrets::readFile()
{
    const bool existed = m_file.exists();
    std::optional<QJsonObject> content = m_file.read();
    if (!content || !isWhole(*content))
        if (const auto copy = m_copy.read(); !copy || isWhole(*copy)) content = copy;
    if (!content) {
        m_state = State::Locked;
        return;
    }
    m_fileWasDamaged = existed && !isWhole(*content); // the keychain may have them all the same
    m_state = content->contains("keychain") || m_fileWasDamaged ? State::Loading : State::Ready;
    m_entry = content->value("keychain").toString(m_entry);
    m_values = content->value("secrets").toObject();
}

void Secrets::writeFile(bool inKeychain)
{
    for (const JsonFile& file : { m_copy, m_file }) { // in this order: a copy mustn't bring back what was cleared
        if (m_values.isEmpty())
            file.remove();
        else
            file.write(inKeychain ? QJsonObject { { "keychain", m_entry } } : QJsonObject { { "secrets", m_values } });
    }
}

Routine Secrets::load()
{
    if (m_state == State::Locked) readFile();
    if (m_state != State::Loading) co_return;
    std::optional<QString> text;
    if (m_keychain) {
        const Outcome<QString> answer = m_keychain->read(m_entry);
        co_await answered(answer, clock());
        if (m_state != State::Loading) co_return; // they were cleared meanwhile
        text = answer.value();
    }
    if (text) m_values = QJsonDocument::fromJson(text->toUtf8()).object();
    m_state = text || m_fileWasDamaged ? State::Ready : State::Locked;
    if (!m_values.isEmpty()) writeFile(true); // a damaged file, or one of an earlier version, doesn't name the entry
}

void Secrets::set(const QJsonObject& values)
{
    if (m_state != State::Ready) return qCritical("Secrets can't be kept before they are loaded");
    for (const QString& key : values.keys())
        m_values.insert(key, values[key]);
    changed();
}

void Secrets::clear()
{
    m_state = State::Ready;
    m_values = {};
    changed();
}

void Secrets::changed()
{
    writeFile(false); // at once: the game may end before the keychain has answered
    m_unsaved = true;
    if (m_keychain && !m_saving.running()) m_saving = save();
}

Routine Secrets::save()
{
    while (std::exchange(m_unsaved, false)) {
        const QString text = m_values.isEmpty() ? QString() : QString::fromUtf8(QJsonDocument(m_values).toJson());
        const Outcome<QString> answer = m_keychain->write(m_entry, text);
        co_await answered(answer, clock());
        if (answer.value()) continue;
        qWarning("Without a keychain the game's secrets are kept in a file, which only its owner can read");
        m_keychain = nullptr;
        co_return;
    }
    writeFile(true);
}
