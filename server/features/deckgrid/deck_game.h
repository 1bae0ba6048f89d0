#pragma once

#include "rules/deck_sheet.h"
#include "server/hubs/solo/solo_games.h"

/** What all games of one series are played on: a row of boards.json. */
struct DeckLayout {
    int gameDataId = -1;
    DeckGridGameBoard board;
    RuleModifiers combos;

    static const DeckLayout& of(int gameDataId);

    template <class Fields> void fields(Fields& field)
    {
        field(required("game_data_id"), gameDataId);
        field(required("board"), board);
        field("combos", combos);
    }
};

/** Somebody's cards as they are kept: the player's, or those of a rival's finished game. */
struct DeckSide {
    int player = -1;
    DeckCells cells {};
    RuleModifiers combos {}, playedCombos {};

    void keep(const DeckSheet& sheet);

    template <class Fields> void fields(Fields& field)
    {
        field("player", player);
        field("scores", asJson(cells));
        field("combos", combos);
        field("played_combos", playedCombos);
    }
};

/** One game of cards, and the scripted players whose finished games it is played against. */
struct DeckGame : ServerSoloGame {
    static constexpr auto key = "deck_games";
    static constexpr GameKind kind = GameKind::DeckGrid;
    static constexpr int freeGameDataId = 161;

    DeckSide side;
    int reviveCount = 0;
    std::vector<DeckSide> rivals; ///< those who are still to be passed, the weakest first; the last one stays
    bool topped = false; ///< that one has been passed, too

    const DeckGridGameBoard& board() const { return DeckLayout::of(gameDataId).board; }
    DeckSheet sheetOf(const DeckSide& whose) const { return { board(), whose.cells, whose.combos, whose.playedCombos }; }
    DeckSheet sheet() const { return sheetOf(side); }

    /** Not while a zero waits for its revive. */
    ServerObjectMap roll(PlayerRecord& player, const ServerObjectMap& request)
    {
        return sheet().failedDeck() ? refuse("no_such_roll") : ServerSoloGame::roll(player, request);
    }
    /** Deals the cards, and lets scripted players play them: they are the goals. */
    void begin(int player, Server& server);

    template <class Fields> void fields(Fields& field)
    {
        ServerSoloGame::fields(field);
        field("side", side);
        field("revive_count", reviveCount);
        field("rivals", rivals);
        field("topped", topped);
    }
};

using DeckGames = SoloGames<DeckGame>;
