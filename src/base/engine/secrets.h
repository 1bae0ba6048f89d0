#pragma once

#include "component.h"
#include "json_file.h"
#include "keychain.h"

/**
 * The account's name, password and access tokens. They never go anywhere else: not into `Preferences`, not into a log.
 *
 * They live in the device's keychain; until that has answered, and where none works, in a file that only its owner can
 * read, and in a copy of it. A store that is locked isn't an empty one: whoever takes the one for the other gives a
 * returning player a new account. So the start does `co_await secrets.load()` and goes on only when they are `Ready`; from
 * then on they are read and written at once.
 */
class Secrets : public Component {
    Q_OBJECT

public:
    enum class State {
        Loading, ///< not read yet
        Ready,
        Locked, ///< the store refused or didn't answer: tell the player, then load again
    };

    explicit Secrets(Game& game);

    /** The application calls this before anything else. Without it, as in tests, the file is all there is. */
    void useKeychain(std::unique_ptr<Keychain> keychain);

    Routine load();
    State state() const { return m_state; }

    QString get(const QString& key, const QString& fallback = {}) const { return m_values.value(key).toString(fallback); }
    void set(const QString& key, const QString& value) { set({ { key, value } }); }
    /** Several that belong together: none is ever kept without the others. */
    void set(const QJsonObject& values);
    /** Forgets all of them, even those that are locked. */
    void clear();

private:
    void readFile();
    void writeFile(bool inKeychain);
    void changed();
    Routine save();

    JsonFile m_file; // holds the secrets, or tells under which name they are in the keychain
    JsonFile m_copy; ///< says the same, for when the other is damaged
    QString m_entry; ///< that name; it stays when the device's id is lost
    bool m_fileWasDamaged = false;
    std::unique_ptr<Keychain> m_keychain;
    State m_state = State::Loading;
    QJsonObject m_values;
    bool m_unsaved = false;
    Routine m_saving;
};
