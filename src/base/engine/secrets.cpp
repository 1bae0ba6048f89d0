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
{
    readFile();
}

Secrets::~Secrets()
{
    if (m_saving.running()) writeFile(false); // the game ends before the keychain has answered
}

void Secrets::useKeychain(std::unique_ptr<Keychain> keychain)
{
    m_keychain = std::move(keychain);
    if (!m_values.isEmpty()) changed(); // so far the file had to do
}

void Secrets::readFile()
{
    const std::optional<QJsonObject> content = m_file.read();
    if (!content) {
        m_state = State::Locked;
        return;
    }
    m_state = content->contains("keychain") ? State::Loading : State::Ready;
    m_values = content->value("secrets").toObject();
}

void Secrets::writeFile(bool inKeychain)
{
    if (m_values.isEmpty())
        m_file.remove();
    else
        m_file.write(inKeychain ? QJsonObject { { "keychain", true } } : QJsonObject { { "secrets", m_values } });
}

Routine Secrets::load()
{
    if (m_state == State::Locked) readFile();
    if (m_state != State::Loading) co_return;
    std::optional<QString> text;
    if (m_keychain) {
        const Outcome<QString> answer = m_keychain->read(the<Device>().id());
        co_await answered(answer, clock());
        if (m_state != State::Loading) co_return; // they were cleared meanwhile
        text = answer.value();
    }
    if (text) m_values = QJsonDocument::fromJson(text->toUtf8()).object();
    m_state = text ? State::Ready : State::Locked;
}

void Secrets::set(const QString& key, const QString& value)
{
    if (m_state != State::Ready) return qCritical("%s can't be kept: the secrets weren't loaded", qPrintable(key));
    m_values.insert(key, value);
    changed();
}

void Secrets::clear()
{
    m_state = State::Ready;
    m_values = {};
    m_file.remove(); // at once: the game may be about to end
    changed();
}

void Secrets::changed()
{
    m_unsaved = true;
    if (!m_saving.running()) m_saving = save();
}

Routine Secrets::save()
{
    while (std::exchange(m_unsaved, false)) {
        bool kept = false;
        if (m_keychain) {
            const QString text = m_values.isEmpty() ? QString() : QString::fromUtf8(QJsonDocument(m_values).toJson());
            const Outcome<QString> answer = m_keychain->write(the<Device>().id(), text);
            co_await answered(answer, clock());
            kept = answer.value().has_value();
        }
        if (m_keychain && !kept) {
            qWarning("Without a keychain the game's secrets are kept in a file, which only its owner can read");
            m_keychain = nullptr;
        }
        writeFile(kept);
    }
}
