#pragma once

#include "rules/modified_sheet.h"

#include <set>

/** One side's sheet in a duel: it knows which turns were missed, and the server may overrule what stands in it. */
class DuelSheet : public ModifiedSheet {
public:
    using ModifiedSheet::ModifiedSheet;

    bool has(int cell) const { return cell >= 0 && cell < int(stored().size()); }
    bool wasMissed(int cell) const override { return m_missed.contains(cell); }
    int misses() const { return int(m_missed.size()); }

    void miss(int cell)
    {
        play(cell, 0, false);
        m_missed.insert(cell);
    }
    /** Misses turns until there are so many, or no cell is left. */
    void catchUp(int count)
    {
        while (misses() < count && firstOpenCell() >= 0)
            miss(firstOpenCell());
    }
    /** The modifiers stay as they are. */
    void rewrite(int cell, int stored, bool extraQuorvo = false, bool missed = false)
    {
        ScoreSheet::play(cell, stored, extraQuorvo);
        m_missed.erase(cell);
        if (missed) m_missed.insert(cell);
    }

private:
    std::set<int> m_missed;
};
