#pragma once

#include "rules/round.h"
#include "server/core/server_sheet.h"
#include "server/hubs/solo/solo_games.h"

/** What all games of one series are played on: a row of boards.json. */
struct LadderTerms {
    GameBoard board;
    RuleModifiers modifiers;

    static LadderTerms of(int gameDataId);
};

using LadderSide = ServerSheet; ///< the player's, or a rival's finished one

/** One game of the prize ladder, and the scripted players whose finished games are its rungs. */
struct LadderGame : ServerSoloGame {
    static constexpr auto key = "ladder_games";
    static constexpr GameKind kind = GameKind::Ladder;
    static constexpr int freeGameDataId = 191;

    LadderSide side;
    std::vector<LadderSide> rivals; ///< those who are still to be passed, the weakest first; the last one stays
    bool topped = false; ///< that one has been passed, too

    /** Lays out the board, and lets the scripted players play it. */
    void begin(int player, Server& server);

    template <class Fields> void fields(Fields& field)
    {
        ServerSoloGame::fields(field);
        field("side", side);
        field("rivals", rivals);
        field("topped", topped);
    }
};

using LadderGames = SoloGames<LadderGame>;
