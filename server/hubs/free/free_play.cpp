#include "free_play.h"

#include "server/core/configuration.h"
#include "server/core/player_record.h"

static constexpr int freeGamesPerAd = 2;

namespace {

struct FreeGamesPlayed {
    static constexpr auto key = "free_games";

    int count = 0;

    template <class Fields> void fields(Fields& field) { field("count", count); }
};

}

bool isFreeGameOn(GameKind kind)
{
    static const std::map<GameKind, QString> switches {
        { GameKind::Duel, "free_game_realtime" },
        { GameKind::Ladder, "free_game_physical" },
        { GameKind::DeckGrid, "free_game_deck_grid" },
    };
    return switches.contains(kind) && serverVariable(switches.at(kind)).toInt() != 0;
}

bool countFreeGame(PlayerRecord& player)
{
    auto played = player.load<FreeGamesPlayed>();
    ++played.count;
    player.save(played);
    return played.count % freeGamesPerAd == 0;
}
