#include "command.h"

#include "data/resource_holders.h"

Price& Price::add(INumericUserResource* of, int amount, std::optional<Sink> sink)
{
    if (amount > 0) amounts[of] = boundedSum(amounts[of], amount);
    if (sink) sinks.push_back({ sink->currency, sink->source, sink->item, amount });
    return *this;
}

INumericUserResource* Price::missing() const
{
    for (const auto& [of, amount] : amounts)
        if (!of->covers(amount)) return of;
    return nullptr;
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
