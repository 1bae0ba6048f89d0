#pragma once

#include <QHash>
#include <QObject>
#include <QQmlEngine>
#include <QString>
#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

class Clock;
class Component;
class Frames;

/**
 * One running game: its clock, its frame loop and the single instances that all of it shares.
 *
 * There is no process-wide state: a test builds a fresh game in one line, and two games run side by side. A game
 * outlives the QML engine that shows it. It knows no feature; features bring themselves through their install functions.
 */
class Game : public QObject {
    Q_OBJECT

public:
    struct Settings {
        QString folder; ///< where preferences, secrets and downloaded content are kept; empty: the user's data folder
        bool byHand = false; ///< time passes only when somebody steps it, as tests do
    };

    Game();
    explicit Game(const Settings& settings);
    ~Game() override;

    /** The game in which an object lives: a component's own, else the one whose QML engine made the object. */
    static Game& of(const QObject* object);

    /** Shows this game in an engine, before anything is loaded there. */
    void hangOn(QQmlEngine& engine);

    Clock& clock() { return *m_clock; }
    Frames& frames() { return *m_frames; }
    const QString& folder() const { return m_settings.folder; }

    /** The one T of this game, made at its first use: T(Game&), or T() where that is all it has. */
    template <class T> T& the()
    {
        static_assert(!std::is_const_v<T>);
        if (void* known = m_known.value(key<T>())) return *static_cast<T*>(known);
        return keep<T>([&] {
            if constexpr (std::is_constructible_v<T, Game&>)
                return std::make_unique<T>(*this);
            else
                return std::make_unique<T>();
        }());
    }

    /** Puts a T of the caller's making in place before its first use, as a test does with a stand-in. */
    template <class T> T& keep(std::unique_ptr<T> one)
    {
        T* instance = one.get();
        m_known.insert(key<T>(), instance);
        m_singles.push_back({ one.release(), [](void* it) { delete static_cast<T*>(it); } });
        return *instance;
    }

    /**
     * Takes in a component that no QML declares: it joins the game, `fill` makes its settings, then it starts. It belongs
     * to its parent, or to the game.
     */
    template <class T> T& add(std::unique_ptr<T> component, const std::function<void(T&)>& fill = {})
    {
        T& it = *component.release();
        join(it);
        if (fill) fill(it);
        ready(it);
        return it;
    }

private:
    struct Single {
        void* instance;
        void (*destroy)(void*);
    };

    template <class T> static const void* key()
    {
        static const char unique = 0;
        return &unique;
    }
    void join(Component& component);
    static void ready(Component& component);

    Settings m_settings;
    std::unique_ptr<Clock> m_clock;
    std::unique_ptr<Frames> m_frames;
    QHash<const void*, void*> m_known;
    std::vector<Single> m_singles; // destroyed from the last to the first
};

/**
 * The `create` function of a single instance that QML sees:
 * `static Sound* create(QQmlEngine* engine, QJSEngine*) { return singleFor<Sound>(engine); }`
 */
template <class T> T* singleFor(QQmlEngine* engine)
{
    static_assert(!std::is_default_constructible_v<T>, "QML would make one of its own: let the constructor take the game");
    T& one = Game::of(engine).the<T>();
    QJSEngine::setObjectOwnership(&one, QJSEngine::CppOwnership); // the game deletes it, not the engine
    return &one;
}
