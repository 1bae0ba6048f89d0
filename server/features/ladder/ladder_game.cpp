#include "ladder_game.h"

#include "server/core/configuration.h"
#include "server/core/strategy.h"

#include <QRandomGenerator>

static constexpr size_t rungCount = 7;

namespace {

struct LadderLayout {
    int gameDataId = -1;
    std::optional<int> target;
    RuleModifiers modifiers;

    template <class Fields> void fields(Fields& field)
    {
        field(required("game_data_id"), gameDataId);
        field("target", target);
        field("modifiers", modifiers);
    }
};

}

LadderTerms LadderTerms::of(int gameDataId)
{
    static const ServerObjectMap file = serverFile("ladder/boards");
    static const auto layouts = readEach<LadderLayout>(file, "ladders");
    LadderTerms terms;
    terms.board = read<GameBoard>(file, "board").value();
    for (const LadderLayout& layout : layouts) {
        if (layout.gameDataId != gameDataId) continue;
        terms.board.scoreThreshold = layout.target;
        terms.modifiers = layout.modifiers;
    }
    return terms;
}

/** The lowest rung takes whatever comes; those above it roll on and choose the cell that earns most. */
static void playRung(LadderSide& rival, const GameBoard& board, size_t rung, QRandomGenerator& random)
{
    for (size_t turn = 0; turn < board.rules.size(); ++turn) {
        const ModifiedSheet sheet = rival.sheet(board);
        Round round;
        if (rung < 3)
            round.roll(0, random);
        else
            Strategy(sheet, 0, random).takeTurn(round);
        int best = -1;
        for (int cell = 0; cell < int(board.rules.size()); ++cell) {
            if (!sheet.canPlay(cell)) continue;
            if (best < 0 || (rung > 0 && sheet.score(cell, round.dice).stored > sheet.score(best, round.dice).stored))
                best = cell;
        }
        rival.play(board, best, round.dice, random);
    }
}

void LadderGame::begin(int player, Server& server)
{
    const LadderTerms terms = LadderTerms::of(gameDataId);
    side = { player, ScoreSheet(terms.board).stored(), terms.modifiers };
    if (isFree()) return; // only the target counts
    for (size_t rung = 0; rung < rungCount; ++rung) {
        rivals.push_back({ .scores = side.scores, .modifiers = side.modifiers });
        playRung(rivals.back(), terms.board, rung, server.random());
    }
    castRivals(*this, [&](const LadderSide& rival) { return rival.sheet(terms.board).total(); }, server);
}
