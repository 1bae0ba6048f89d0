/*
 * Keeps the scores of stacked cards in one flat list, where a card's index is deck times deck
 * length plus place, so every deck must have the same length. A play stores the score, notes the
 * multiplier on the card, then moves the combos on. A card stored as 0 still counts as the top of
 * its deck and closes all decks until `revive` clears it. Combos use deck numbers as cells, but
 * played combos use rule indexes.
 */
#include "deck_sheet.h"

#include <QDebug>

bool DeckGridGameBoard::isPlayable() const
{
    // The range check relies on the categories being numbered without a gap from `Ones` to
    // `Chance`.
    const auto isCategory = [](int rule) { return rule >= int(Rules::Ones) && rule <= int(Rules::Chance); };
    const auto isSound
        = [&](const auto& deck) { return int(deck.size()) == deckLength() && std::ranges::all_of(deck, isCategory); };
    return columnCount > 0 && ruleCount() > 0 && std::ranges::all_of(decks, isSound);
}

std::optional<int> DeckGridGameBoard::reviveCost(int reviveCount) const
{
    // Both checks guard the index below: with two costs, counts 0 and 1 have a price, while 2 and
    // -1 give nothing.
    if (reviveCount < 0 || revivesLeft(reviveCount) == 0) return {};
    return std::max(0, reviveCosts[size_t(reviveCount)]);
}

// The upper section keeps its default length of 0, since a deck grid has none.
static GameBoard cardsInARow(const DeckGridGameBoard& grid)
{
    GameBoard board;
    for (const std::vector<int>& deck : grid.decks)
        board.rules.insert(board.rules.end(), deck.begin(), deck.end());
    board.scoreThreshold = grid.scoreThreshold;
    return board;
}

DeckSheet::DeckSheet(const DeckGridGameBoard& grid, const DeckCells& cells, RuleModifiers combos, RuleModifiers playedCombos)
    : ScoreSheet(cardsInARow(grid))
    , m_grid(grid)
    , m_combos(std::move(combos))
    , m_playedCombos(std::move(playedCombos))
{
    if (std::erase_if(m_combos, [](const RuleModifier& modifier) { return !modifier.isCombo(); }))
        qWarning("Modifier type is not supported in this board.");
    // The base `play` is called on purpose: the combos given already stand as they do after these
    // plays, so they must not advance again. Negative cells stay unplayed, while a 0 is restored
    // as a failed card.
    for (size_t deck = 0; deck < std::min(cells.size(), grid.decks.size()); ++deck) {
        for (int place = 0; place < std::min(int(cells[deck].size()), grid.deckLength()); ++place) {
            const int ruleIndex = int(deck) * grid.deckLength() + place, stored = cells[deck][size_t(place)];
            const RuleModifier* combo = playedComboOn(ruleIndex);
            // A multiplied score can pass `quorvoScore` by itself, so the combo's own flag decides
            // where there is one.
            if (stored >= 0) ScoreSheet::play(ruleIndex, stored, combo ? combo->extraQuorvo : stored > quorvoScore);
        }
    }
}

// ---- a play

bool DeckSheet::canPlay(int ruleIndex) const
{
    return ScoreSheet::canPlay(ruleIndex) && topCard(m_grid.ruleIndexToDeckIndex(ruleIndex)) == ruleIndex && !failedDeck();
}

/** A disabled combo is left out of the preview, but counts all the same. */
int DeckSheet::multiplierOn(int deck) const
{
    int multiplier = 1;
    for (const RuleModifier& combo : m_combos)
        if (combo.cell() == deck) multiplier *= combo.multiplier();
    return multiplier;
}

// The extra for a further five of a kind is added after multiplying, so a plain 20 on a doubled
// deck stores 40 plus `quorvoScore`, not twice the sum.
RuleScore DeckSheet::score(int ruleIndex, const std::vector<int>& dice) const
{
    const Rules rule = Rules(board().rules.at(size_t(ruleIndex)));
    const int deck = m_grid.ruleIndexToDeckIndex(ruleIndex), plain = getRuleScore(rule, dice);
    const bool isExtra = rule != Rules::Quorvo && plain > 0 && isFiveOfAKind(dice);
    const int extra = isExtra ? quorvoScore : 0;
    return { calculateComboScore(m_combos, deck, plain), plain + extra, plain * multiplierOn(deck) + extra, isExtra };
}

void DeckSheet::play(int ruleIndex, int stored, bool extraQuorvo)
{
    ScoreSheet::play(ruleIndex, stored, extraQuorvo);
    // Read before the combos advance, because afterwards another multiplier may stand on this
    // deck.
    const int deck = m_grid.ruleIndexToDeckIndex(ruleIndex), multiplier = multiplierOn(deck);
    // A failed card gets no record, so a later success on it is the first one that `playedComboOn`
    // finds.
    if (stored > 0 && multiplier != 1)
        m_playedCombos.push_back({ RuleModifierType::combo, { ruleIndex }, { multiplier }, {}, false, extraQuorvo });
    for (RuleModifier& combo : m_combos)
        combo.extraQuorvo |= extraQuorvo && combo.cell() == deck;
    advanceCombos(m_combos);
}

// Going through the base `play` leaves the combos where the failed play has moved them.
void DeckSheet::revive()
{
    for (int ruleIndex = 0; ruleIndex < m_grid.ruleCount(); ++ruleIndex)
        if (stored()[size_t(ruleIndex)] == 0) ScoreSheet::play(ruleIndex, notPlayed, false);
}

// ---- how it stands

int DeckSheet::shownScore(int ruleIndex) const
{
    return stored().at(size_t(ruleIndex)) > 0 ? ScoreSheet::shownScore(ruleIndex) : notPlayed;
}

// The pointer leads into `m_playedCombos` and may dangle after the next `play`, which can append
// to that list.
const RuleModifier* DeckSheet::playedComboOn(int ruleIndex) const
{
    const auto combo = std::ranges::find(m_playedCombos, ruleIndex, &RuleModifier::cell);
    return combo == m_playedCombos.end() ? nullptr : &*combo;
}

int DeckSheet::playedMultiplier(int ruleIndex) const
{
    const RuleModifier* combo = playedComboOn(ruleIndex);
    return combo ? combo->multiplier() : 1;
}

DeckCells DeckSheet::cells() const
{
    DeckCells cells;
    // The steps meet the end exactly only when all decks are of one length, as `isPlayable`
    // demands.
    for (auto bottom = stored().begin(); bottom != stored().end(); bottom += m_grid.deckLength())
        cells.emplace_back(bottom, bottom + m_grid.deckLength());
    return cells;
}

int DeckSheet::topCard(int deck) const
{
    // With decks of five, deck 1 is searched from 9 down to 5.
    for (int ruleIndex = (deck + 1) * m_grid.deckLength() - 1; ruleIndex >= deck * m_grid.deckLength(); --ruleIndex)
        if (stored().at(size_t(ruleIndex)) <= 0) return ruleIndex;
    return -1;
}

int DeckSheet::cardsLeft(int deck) const
{
    // Index 7 in decks of five is place 2, so three cards are left, a failed one included.
    return topCard(deck) < 0 ? 0 : topCard(deck) % m_grid.deckLength() + 1;
}

int DeckSheet::deckScore(int deck) const
{
    int sum = 0;
    for (int place = 0; place < m_grid.deckLength(); ++place)
        sum += std::max(0, stored().at(size_t(deck * m_grid.deckLength() + place)));
    return sum;
}

int DeckSheet::deckTotal(int deck) const
{
    return deckScore(deck) + (topCard(deck) < 0 ? m_grid.deckExtraScore : 0);
}

int DeckSheet::total() const
{
    int total = 0;
    for (int deck = 0; deck < int(m_grid.decks.size()); ++deck)
        total += deckTotal(deck);
    return total;
}

int DeckSheet::rulesPlayedCount() const
{
    return int(std::ranges::count_if(stored(), [](int score) { return score > 0; }));
}

std::optional<int> DeckSheet::failedDeck() const
{
    const auto zero = std::ranges::find(stored(), 0);
    if (zero == stored().end()) return {};
    return m_grid.ruleIndexToDeckIndex(int(zero - stored().begin()));
}
