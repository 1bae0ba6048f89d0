#pragma once

#include "wire/fields.h"

/** What a match has put into the piggy bank: "piggy_current" of the reply that ends it. */
struct PiggyCurrent {
    int value = 0;
    int sumValue = 0; ///< all that is in there now

    template <class Fields> void fields(Fields& field)
    {
        field("value", value);
        field("sum_value", sumValue);
    }
};

/** Keeps that from the end of a match until its result shows it, in the slot "Result/Piggy". */
class PiggyOutcome {
public:
    void checkPiggyState(const std::optional<PiggyCurrent>& told) { m_last = told.value_or(PiggyCurrent()); }
    PiggyCurrent take() { return std::exchange(m_last, {}); }

private:
    PiggyCurrent m_last;
};
