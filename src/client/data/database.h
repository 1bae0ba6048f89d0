#pragma once

#include "engine/event.h"
#include "engine/game.h"
#include "wire/fields.h"

/**
 * The game's configuration, which every login brings anew: levels, tournaments, the prize road, the shop …
 *
 * Each subject is a record with its own look-ups, in a file of its own; this is where it is kept. It is replaced as a
 * whole or not at all, and only here:
 *
 *     database.init<Levels>(reply);                  // false when the reply has no usable levels: `reply.error()` tells
 *     database.get<Levels>().getLevel(experience);
 *     database.subscribe<Levels>(this, [this] { … }); // after each `init`
 *
 * A feature's own configuration can be kept here, too: any record will do.
 */
class Database {
public:
    explicit Database(Game& game)
        : m_game(game)
    {
    }

    template <class Subject> const Subject& get() const { return kept<Subject>().subject; }

    template <class Subject> bool init(const ServerObjectMap& reply)
    {
        std::optional<Subject> subject = read<Subject>(reply);
        if (!subject) return false;
        kept<Subject>().subject = std::move(*subject);
        kept<Subject>().initialized.raise();
        return true;
    }

    template <class Subject, class Handler> void subscribe(const QObject* owner, Handler handler)
    {
        kept<Subject>().initialized.subscribe(owner, handler);
    }

private:
    template <class Subject> struct Kept {
        Subject subject;
        Event<> initialized;
    };
    template <class Subject> Kept<Subject>& kept() const { return m_game.the<Kept<Subject>>(); }

    Game& m_game;
};
