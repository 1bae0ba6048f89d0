#pragma once

#include "wire/fields.h"
#include "wire/names.h"

enum class RuleModifierType { none, freeze, combo, combo_bubble };
inline const auto& wireNames(RuleModifierType)
{
    static const auto names = [] { // the number may be written as a text, too
        auto all = enumNames<RuleModifierType>();
        for (const auto& [name, type] : enumNames<RuleModifierType>())
            all.emplace_back(QString::number(int(type)), type);
        return all;
    }();
    return names;
}

/**
 * Something that lies on a cell of a sheet.
 *
 * A freeze closes its cell until a neighbour is played. A combo multiplies what is played on its cell; after every play
 * it may travel and step its multiplier. A bubble holds multipliers, which scatter as combos when its cell is played.
 */
struct RuleModifier {
    RuleModifierType type = RuleModifierType::none;
    std::vector<int> position {}; ///< a cell, or the two ends of a combo's way
    std::vector<int> score {}; ///< a multiplier, the two ends of a combo's steps, or all that a bubble holds
    std::vector<int> current {}; ///< cell and multiplier, once they have changed
    bool disabled = false; ///< broken, used or popped
    bool extraQuorvo = false; ///< it was used by a further five of a kind

    int cell() const { return current.size() == 2 ? current[0] : position.empty() ? -1 : position[0]; }
    int multiplier() const { return current.size() == 2 ? current[1] : score.empty() ? 1 : score[0]; }
    bool isCombo() const { return type == RuleModifierType::combo; }
    bool travels() const { return isCombo() && position.size() == 2; }
    bool steps() const { return isCombo() && score.size() == 2; }
    int nextStep() const; ///< 1, -1, or 0 for a fixed multiplier

    template <class Fields> void fields(Fields& field)
    {
        field(required("type"), type);
        field("position", position);
        field("score", score);
        field("current", current);
        field("disabled", disabled);
        field("extra_quorvo", extraQuorvo);
    }
};

using RuleModifiers = std::vector<RuleModifier>;

/** What a play has done to the modifiers, by their places in the list. */
struct ModifierChanges {
    std::vector<size_t> moved, broken;
    std::optional<size_t> popped;
};

/** From the text of a JSON array. No text is no modifiers; a broken one is nothing. */
std::optional<RuleModifiers> ruleModifierStringToList(const QString& text);
QString ruleModifiersToString(const RuleModifiers& modifiers);

bool isFrozen(const RuleModifiers& modifiers, int ruleIndex);
int calculateComboScore(const RuleModifiers& modifiers, int ruleIndex, int score);
int getScoreWithoutCombo(const RuleModifiers& modifiers, int ruleIndex, int stored);
/** After every play: they travel, and their multipliers step. Gives the places in the list of those that have moved. */
std::vector<size_t> advanceCombos(RuleModifiers& modifiers);
/** A cell that isn't frozen has been played: what lay on it is used, ice beside it breaks, and the combos move on. */
ModifierChanges modifyRule(RuleModifiers& modifiers, int ruleIndex, bool extraQuorvo, int leftSectionCount);
