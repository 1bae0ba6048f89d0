#include "command.h"

#include "data/resource_holders.h"

Price& Price::add(INumericUserResource* of, int amount)
{
    if (amount > 0) amounts[of] = boundedSum(amounts[of], amount);
    return *this;
}

bool Price::isAffordable() const
{
    return std::ranges::all_of(amounts, [](const auto& part) { return part.first->amount() >= part.second; });
}

bool Price::take() const
{
    if (!isAffordable()) return false;
    for (const auto& [of, amount] : amounts)
        of->tryAddValue(amount);
    return true;
}

void Price::giveBack() const
{
    for (const auto& [of, amount] : amounts)
        of->applyResourceChange(ResourceChange::of(of->resource(), amount));
}
