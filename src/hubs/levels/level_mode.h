#pragma once

#include "data/analytics_types.h"
#include "data/game_data.h"
#include "data/tournament_kinds.h"

class Game;
class NumericUserResource;

/** What tells the prize road from the dice world where both are dealt with alike. */
struct LevelMode {
    TournamentType type;
    ResourceSource source;
    Currency currency;
    NumericUserResource* tickets;
    TournamentClass terms {};
    GameData gameData {};

    static LevelMode of(Game& game, TournamentType type);

    QString name() const { return nameOf(type); } ///< also that of its scene
    QString ticketPicture() const;
    ServerObjectMap keys() const { return ServerObjectMap().put("tournament_id", int(type)); }
    void report(Game& game, const QString& event) const;
};
