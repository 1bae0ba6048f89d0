#pragma once

#include "data/game_data.h"
#include "engine/component.h"

#include <map>

/**
 * The kinds of match that can be played without an entrance and outside any tournament. Each keeps its own records of
 * the login, and offers its free form in its install function:
 *
 *     game.the<FreeGames>().add(GameType::Physical, {
 *         .gameDataIds = [&ladders] { return ladders.freeGameDataIds(); },
 *         .play = [&ladders] { ladders.enter(std::nullopt); },
 *     });
 *
 * The Play button's dialog and the cards of unfinished games come from here. What a free solo game looks like and how it
 * ends is in solo/solo_game.h; the server's side is server/hubs/free.
 */
class FreeGames : public Component {
    Q_OBJECT

public:
    struct Kind {
        std::function<std::vector<int>()> gameDataIds; ///< of its free records, as the login has listed them
        std::function<void()> play; ///< a new game, or the unfinished one: the server knows which
    };

    using Component::Component;

    void add(GameType type, Kind kind);

    /** Those that the server has switched on and sent a record of, in the order in which they are shown. */
    std::vector<GameType> offered() const;
    void play(GameType type);
    /** False when no kind knows that game any more. */
    bool continueGame(int gameDataId);

private:
    std::map<GameType, Kind> m_kinds;
};
