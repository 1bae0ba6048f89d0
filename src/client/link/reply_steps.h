#pragma once

#include "wire/server_object.h"

#include <functional>
#include <map>

class Game;

/**
 * How one of the big replies is taken in: step by step, in the order of their numbers.
 *
 * Each area brings the steps for what it keeps. A step reads and checks its own part of the reply, so one feature's bad
 * data is its own trouble: it is logged and reported, and the others go on.
 */
class ReplySteps {
public:
    /** False when the part can't be used; so does an error in reading, which needs no mention. */
    using Step = std::function<bool(const ServerObjectMap& reply)>;
    enum class Need {
        Optional,
        Required, ///< without it there is no game
    };

    explicit ReplySteps(Game& game)
        : m_game(game)
    {
    }

    void add(int number, const QString& name, Step step, Need need = Need::Optional);

    /** For a step whose work several folders share: each adds its part under a name of its own. */
    void share(int number, const QString& name, Step step);

    /** False when a required step has failed. The steps after it have run all the same. */
    bool apply(const ServerObjectMap& reply) const;

private:
    struct Entry {
        QString name;
        Step step;
        Need need;
    };
    Game& m_game;
    std::map<std::pair<int, QString>, Entry> m_steps; ///< by number, and by name where they share one
};

/** The reply to "UserData", right after the login: the whole configuration and the player. */
struct LoginSteps : ReplySteps {
    using ReplySteps::ReplySteps;
};

/** The reply to "HomeData", each time the menu opens: what has changed. */
struct HomeSteps : ReplySteps {
    using ReplySteps::ReplySteps;
};
