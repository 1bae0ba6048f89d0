#pragma once

#include "data/language.h"
#include "engine/game.h"
#include "server/core/player_record.h"
#include "server/local_server.h"

#include <QPointF>
#include <QTest>
#include <source_location>

class QQuickItem;
class QQuickWindow;

/**
 * The whole game, its window and the local server in stepped time, and a player's finger. See tests/README.md.
 *
 * A name is an objectName, or the key of a text that is shown, or that text itself; "settings > close" is the one within
 * the other. Every step waits until it can be taken, for a minute of play. One that can't be, or a warning from QML, ends
 * the walk with its line and a picture.
 */
class Walk {
public:
    using Line = std::source_location;

    struct Player {
        Language language = Language::English;
        int height = 2160; ///< of the phone, for a width of 1080
        bool veteran = false; ///< with a high level and full pockets; only for `start`
        bool tutorials = false; ///< is taught like any new player; else has learned all that before
    };
    struct Failure {
        QString what;
        Line line;
        bool isWarning = false; ///< from QML, which never may warn
    };

    Walk();
    ~Walk();

    // ---- the program

    /** A first start, through the terms into a calm menu. Tutorials don't lead there. */
    void start(const Player& player, Line = Line::current());
    void start(Line line = Line::current()) { start(Player(), line); }
    /** Only opens the program, for a walk that looks at the way in. */
    void launch(const Player& player, Line = Line::current());
    /** Ends the program and opens it again on the same data, so many hours later. What comes then is up to the walk. */
    void restart(double hoursLater = 0, Line = Line::current());

    // ---- eyes

    /** Waits until it is visible and enabled and a tap would hit it, and scrolls to it if need be. */
    QQuickItem& see(const QString& name, Line = Line::current());
    /** For what keeps its own time, as a web page and a video do. */
    QQuickItem& seeInRealTime(const QString& name, Line = Line::current());
    /** Whether that is so right now. */
    bool sees(const QString& name) const;
    /** What is visible right now, even if disabled or covered; or null. */
    QQuickItem* find(const QString& name) const;
    /** The same, for a walk that can't go on without it. */
    QQuickItem& found(const QString& name, Line = Line::current()) const;
    void gone(const QString& name, Line = Line::current());
    /** Lets things come to rest and saves the window, in build/tests/walks/WALK/. */
    void picture(const QString& title, Line = Line::current());

    // ---- fingers

    void tap(const QString& name, Line = Line::current());
    /** So quickly that the server can't answer in between. */
    void tapTwice(const QString& name, Line = Line::current());
    /** Replaces what is in a field. */
    void type(const QString& name, const QString& text, Line = Line::current());
    void drag(const QString& name, QPointF by, Line = Line::current());
    void back(Line = Line::current());
    /** Agrees to, takes or closes whatever opens, until nothing more does. */
    void clearTheWay(Line = Line::current());

    // ---- time

    void pass(double seconds, Line = Line::current());
    void until(const std::function<bool()>& holds, Line = Line::current());
    /** For the server and the game, as if the device had slept. */
    void skipHours(double hours, Line = Line::current());

    // ---- behind the scenes

    Game& game();
    template <class T> T& the() { return game().the<T>(); }
    LocalServer& server(); ///< runs before the game does, and its scripted players answer at once
    PlayerRecord record(); ///< what the server keeps of the player
    /** Gives the player something, or takes it, on the server, and lets the game fetch its holdings. */
    void give(const QString& resource, int amount, Line = Line::current());
    const QStringList& openedLinks() const; ///< instead of a browser
    QQuickWindow& window(); ///< for a finger that knows no names

    /** Ends the walk unless it holds. */
    void check(bool holds, const QString& otherwise, Line = Line::current());

    /** Takes a walk on a fresh stage, as a part of the running test. */
    static void take(const QString& name, const std::function<void(Walk&)>& steps);

private:
    struct World;

    void open(Line line);
    void frame(Line line);
    bool wait(const std::function<bool()>& holds, Line line);
    bool takesInput() const;
    QPoint aimAt(const QString& name, Line line);
    void save(const QString& title);

    std::unique_ptr<World> m_world;
};

/** What the program `walks` runs: the file tests/FOLDER/NAME_walk.cpp is the test NAME_walk. */
struct KnownWalk {
    QString file;
    QString name;
    std::function<void(Walk&)> steps;

    static std::vector<KnownWalk>& all();
    static bool add(const QString& name, const std::function<void(Walk&)>& steps, Walk::Line = Walk::Line::current());
};

/** `WALK(buysGems) { walk.start(); walk.tap("shop"); … }` */
#define WALK(name)                                                                                                          \
    static void name(Walk& walk);                                                                                           \
    static const bool name##IsKnown = KnownWalk::add(#name, name);                                                          \
    static void name(Walk& walk)
