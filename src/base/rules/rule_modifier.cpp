/*
 * Holds the rules for ice, combos and bubbles as functions over one list. A play first disables
 * what it uses or breaks, then `advanceCombos` moves the remaining combos in list order. Used
 * entries stay in the list, so the places reported in the changes remain valid and an old score
 * can be divided back.
 */
#include "rule_modifier.h"

#include "scoring.h"
#include "wire/json.h"

#include <algorithm>

int RuleModifier::nextStep() const
{
    if (!steps()) return 0;
    const int step = score[0] < score[1] ? 1 : -1;
    // With ends 1 and 3 this gives 1 until the multiplier is 3, then -1.
    return (score[1] - multiplier()) * step > 0 ? step : -step;
}

std::optional<RuleModifiers> ruleModifierStringToList(const QString& text)
{
    if (text.isEmpty()) return RuleModifiers();
    const std::optional<ServerValue> list = fromJsonText(text.toUtf8());
    if (!list) return {};
    // Wrapped in an object because `readList` looks a list up by its key.
    return readList<RuleModifier>(ServerObjectMap().put("list", *list), "list");
}

QString ruleModifiersToString(const RuleModifiers& modifiers)
{
    ServerObjectArray list;
    for (const RuleModifier& modifier : modifiers) {
        RuleModifier whole = modifier;
        // Cell and multiplier are written out even if they have never changed.
        if (whole.type != RuleModifierType::freeze) whole.current = { modifier.cell(), modifier.multiplier() };
        list.add(write(whole));
    }
    return QString::fromUtf8(toJsonText(list));
}

bool isFrozen(const RuleModifiers& modifiers, int ruleIndex)
{
    return std::ranges::any_of(modifiers, [=](const RuleModifier& modifier) {
        return modifier.type == RuleModifierType::freeze && !modifier.disabled && modifier.cell() == ruleIndex;
    });
}

int calculateComboScore(const RuleModifiers& modifiers, int ruleIndex, int score)
{
    // Combos on one cell multiply each other: 10 under 2 and 3 gives 60.
    for (const RuleModifier& combo : modifiers)
        if (combo.isCombo() && !combo.disabled && combo.cell() == ruleIndex) score *= combo.multiplier();
    return score;
}

int getScoreWithoutCombo(const RuleModifiers& modifiers, int ruleIndex, int stored)
{
    for (const RuleModifier& combo : modifiers) {
        // Only used combos have gone into the stored score; they keep their cell because
        // `advanceCombos` skips them.
        if (!combo.isCombo() || !combo.disabled || combo.cell() != ruleIndex) continue;
        const int extra = combo.extraQuorvo ? quorvoScore : 0;
        // The extra was never multiplied, so it is set aside during the division: 60 plus the
        // extra under 3 becomes 20 plus the extra. A multiplier of 0 can't be undone and leaves
        // the extra alone.
        stored = (combo.multiplier() ? (stored - extra) / combo.multiplier() : 0) + extra;
    }
    return stored;
}

/** The first combo or bubble on the cell decides. A combo makes room only if its own move is still to come. */
static bool canPlaceIn(int cell, const RuleModifiers& modifiers, size_t mover)
{
    for (size_t i = 0; i < modifiers.size(); ++i) {
        const RuleModifier& other = modifiers[i];
        if (other.cell() != cell) continue;
        if (other.type == RuleModifierType::combo_bubble) return !other.disabled;
        if (other.isCombo()) return !other.disabled && other.travels() && i >= mover;
    }
    return true;
}

static int nextCellOf(const RuleModifiers& modifiers, size_t mover)
{
    const RuleModifier& combo = modifiers[mover];
    const int first = combo.position[0], last = combo.position[1], step = first < last ? 1 : -1;
    int cell = combo.cell();
    // There are as many tries as cells on the way, so the search ends even if all others are
    // taken. On a way from 2 to 5, a combo on 3 tries 4, 5, 2 and then its own cell.
    for (int tries = std::abs(last - first); tries >= 0; --tries) {
        cell = (last - cell) * step > 0 ? cell + step : first;
        if (cell == combo.cell() || canPlaceIn(cell, modifiers, mover)) return cell;
    }
    return combo.cell();
}

ModifierChanges modifyRule(RuleModifiers& modifiers, int ruleIndex, bool extraQuorvo, int leftSectionCount)
{
    ModifierChanges changes;
    for (size_t i = 0; i < modifiers.size(); ++i) {
        RuleModifier& modifier = modifiers[i];
        const int cell = modifier.cell();
        if (modifier.disabled) continue;
        if (modifier.type == RuleModifierType::freeze) {
            // Neighbours in number don't count across the end of the upper section: with a length
            // of 6, playing 5 breaks ice on 4 but not on 6.
            modifier.disabled = std::abs(cell - ruleIndex) == 1 && std::max(cell, ruleIndex) != leftSectionCount;
            if (modifier.disabled) changes.broken.push_back(i);
        } else if (cell == ruleIndex) {
            modifier.disabled = true;
            if (modifier.isCombo()) modifier.extraQuorvo = extraQuorvo;
            if (modifier.type == RuleModifierType::combo_bubble) changes.popped = i;
        }
    }
    // Comes after the marking, so a combo just used stays put and keeps others off its cell.
    changes.moved = advanceCombos(modifiers);
    return changes;
}

std::vector<size_t> advanceCombos(RuleModifiers& modifiers)
{
    std::vector<size_t> moved;
    for (size_t i = 0; i < modifiers.size(); ++i) {
        RuleModifier& combo = modifiers[i];
        if (combo.disabled || !combo.isCombo()) continue;
        // Cell and step are both worked out before `current` is overwritten, as both are read from
        // it.
        const int cell = combo.travels() ? nextCellOf(modifiers, i) : combo.cell();
        const int step = combo.nextStep();
        if (cell != combo.cell()) moved.push_back(i);
        // The step runs against the order of the ends only at the far end: from 1 to 3, a
        // multiplier of 3 becomes 2 and the ends are swapped, so that it goes on down to 1.
        if (step && (step > 0) != (combo.score[0] < combo.score[1])) {
            combo.current = { cell, combo.score[1] + step };
            std::swap(combo.score[0], combo.score[1]); // it turns back
        } else {
            combo.current = { cell, combo.multiplier() + step };
        }
    }
    return moved;
}
