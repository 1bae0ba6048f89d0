#pragma once

#include "rule_modifier.h"
#include "score_sheet.h"

/** A number for each card: deck by deck, and in a deck from the bottom to the top. */
using DeckCells = std::vector<std::vector<int>>;

/** What a deck-grid game is played on: stacks of category cards. A rule index counts the cards of all decks in a row. */
struct DeckGridGameBoard {
    int columnCount = 1;
    int deckExtraScore = 0; ///< for each deck that is played to its end
    DeckCells decks; ///< their categories
    std::vector<int> reviveCosts; ///< gems, for each revive of a game in turn
    std::optional<int> scoreThreshold;

    /** There are decks, all of one length, and every card is of a category. */
    bool isPlayable() const;
    int deckLength() const { return decks.empty() ? 0 : int(decks.front().size()); }
    int ruleCount() const { return int(decks.size()) * deckLength(); }
    int ruleIndexToDeckIndex(int ruleIndex) const { return deckLength() ? ruleIndex / deckLength() : 0; }
    int revivesLeft(int reviveCount) const { return std::max(0, int(reviveCosts.size()) - reviveCount); }
    std::optional<int> reviveCost(int reviveCount) const; ///< of the next one, if one is left

    template <class Fields> void fields(Fields& field)
    {
        field(required("revive_costs"), asJson(reviveCosts));
        field(required("column_count"), columnCount);
        field(required("rules"), asJson(decks));
        field(required("deck_extra_score"), deckExtraScore);
        field("score_threshold", scoreThreshold);
    }
};

/**
 * One side's cards on a deck grid. Game and server reckon with the same one.
 *
 * Only the top card of a deck can be played. One that earns nothing stays there, as a 0, and stops the game until it is
 * revived. Combos stand on decks and are never used up.
 */
class DeckSheet : public ScoreSheet {
public:
    /** `combos` stand on decks as they do now; `playedCombos` stand on the cards that they have multiplied. */
    DeckSheet(const DeckGridGameBoard& grid, const DeckCells& cells, RuleModifiers combos, RuleModifiers playedCombos = {});

    bool canPlay(int ruleIndex) const override;
    RuleScore score(int ruleIndex, const std::vector<int>& dice) const override;
    void play(int ruleIndex, int stored, bool extraQuorvo) override;
    int shownScore(int ruleIndex) const override; ///< a failed card is still to be played
    int total() const override;
    void revive();

    const DeckGridGameBoard& grid() const { return m_grid; }
    DeckCells cells() const;
    const RuleModifiers& combos() const { return m_combos; }
    const RuleModifiers& playedCombos() const { return m_playedCombos; }
    int playedMultiplier(int ruleIndex) const; ///< 1 where no combo stood

    int cardsLeft(int deck) const;
    int topCard(int deck) const; ///< its rule index; -1 when the deck is complete
    int deckScore(int deck) const; ///< of its cards alone
    int deckTotal(int deck) const; ///< with the bonus, once it is complete
    int rulesPlayedCount() const;
    bool isCleared() const { return rulesPlayedCount() == m_grid.ruleCount(); }
    std::optional<int> failedDeck() const;

private:
    int multiplierOn(int deck) const;
    const RuleModifier* playedComboOn(int ruleIndex) const;

    DeckGridGameBoard m_grid;
    RuleModifiers m_combos, m_playedCombos;
};
