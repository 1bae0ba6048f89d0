/*
 * Looks up what a game is played on, and plays the rivals' games to their end as soon as the
 * player's game begins. The player's side is kept first, because each rival starts from a sheet
 * made of it and so faces the same cards.
 */
#include "deck_game.h"

#include "server/core/configuration.h"
#include "server/core/strategy.h"

/** How many zeros each of the rivals gets over. The first one rolls only once in a turn. */
static constexpr int rivalsRevives[] { 0, 0, 2, 5, 12, 60 };

const DeckLayout& DeckLayout::of(int gameDataId)
{
    static const auto layouts = readList<DeckLayout>(serverFile("deckgrid/boards"), "boards").value();
    const auto layout = std::ranges::find(layouts, gameDataId, &DeckLayout::gameDataId);
    // An unknown id falls back to the first layout, so the list must not be empty.
    return layout == layouts.end() ? layouts.front() : *layout;
}

void DeckSide::keep(const DeckSheet& sheet)
{
    cells = sheet.cells();
    combos = sheet.combos();
    playedCombos = sheet.playedCombos();
}

/** A rival takes the top card that earns most. */
static void playRivalsTurn(DeckSheet& sheet, bool rollsOnce, QRandomGenerator& random)
{
    Round round;
    if (rollsOnce)
        round.roll(0, random);
    else
        Strategy(sheet, 0, random).takeTurn(round);
    int best = -1;
    // Only a higher score replaces the choice, so a tie goes to the lower card index.
    for (int card = 0; card < sheet.grid().ruleCount(); ++card)
        if (sheet.canPlay(card) && (best < 0 || sheet.score(card, round.dice).stored > sheet.score(best, round.dice).stored))
            best = card;
    const RuleScore score = sheet.score(best, round.dice);
    sheet.play(best, score.stored, score.gainedExtraQuorvo);
}

void DeckGame::begin(int player, Server& server)
{
    side = { .player = player, .combos = DeckLayout::of(gameDataId).combos };
    side.keep(sheet());
    for (size_t rung = 0; rung < (isFree() ? 1 : std::size(rivalsRevives)); ++rung) {
        DeckSheet played = sheet();
        for (int revives = rivalsRevives[rung]; !played.isCleared() && !played.failedDeck();) {
            playRivalsTurn(played, rung == 0, server.random());
            // A revive is used up only on a zero. A rival with 2 gets over two zeros; the third
            // leaves the deck failed, which ends the loop.
            if (played.failedDeck() && revives-- > 0) played.revive();
        }
        rivals.emplace_back().keep(played);
    }
    castRivals(*this, [&](const DeckSide& rival) { return sheetOf(rival).total(); }, server);
}
