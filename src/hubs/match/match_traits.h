#pragma once

#include "data/analytics_types.h"
#include "data/tournament_kinds.h"
#include "kit/player_card.h"
#include "rewards/booster_card.h"

#include <QString>

/** What is played against where no player is: its card, and the score that the header shows for it. */
struct StandIn {
    PlayerCard card;
    int score = 0;
};

/** What analytics calls a match that earns something. */
struct MatchOrigin {
    ResourceSource source;
    QString item;
    QString itemOfGems {}; ///< if they go by another name
};

/** All that differs between the kinds of match on the screen. Views and turn read this, and never ask for the kind. */
struct MatchTraits {
    QString boardView = "Match/SheetBoard"; ///< which tells what such a view has to offer
    /** Lies over dice and buttons. It gets the `match`; while it is `active` the buttons hide, while `open` the board dims.
     */
    QString footerView {};
    QString overlayView {}; ///< over all of the table; it gets the `match`
    TournamentType tournament = TournamentType::None; ///< None: an online game
    int level = -1; ///< of a game on a map
    bool quits = false; ///< it can be given up, from the match's menu
    bool playsOn = false; ///< a newcomer's first one in a tournament, which has no other way out
    bool hurries = false; ///< a clock runs: quick rolls and replays, no guidance, and no celebration that blocks
    QString backScene = "Menu";
    QString consolation = "result_consolation"; ///< key of the words for who has lost and earned nothing
    bool leavingCosts = false; ///< who has lost and doesn't play again falls back
    bool allowsChallenge = true; ///< it can be left for a game with a player whose profile is open
    bool guides = true; ///< a newcomer is shown what to tap in the first turn
    BoosterCard booster {}; ///< the player's
    std::optional<StandIn> standIn {}; ///< in the opponent's place
    bool teaches = false; ///< a lesson: nothing is remembered or reported of it
    bool namesRules = false; ///< nobody plays in the opponent's cells, so they tell the categories' names
    bool isFree = false; ///< see free_games.h

    // What analytics books gems for help under: the item is "ExtraRoll" or "ResetRound" between prefix and suffix
    ResourceSource spendingSource = ResourceSource::Game;
    QString spendingPrefix {};
    QString spendingSuffix {};
    bool forClan = false; ///< it is a game of the clans' tournament
    std::optional<MatchOrigin> origin {}; ///< of what it earns; none: that isn't told
    bool experienceFollows = false; ///< the next home data bring it, while all else that is earned counts at once

    ResourceSource source() const { return forClan ? ResourceSource::Clan : spendingSource; } ///< of all but help
};
