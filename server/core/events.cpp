#include "events.h"

ServerObjectMap SheetShown::addedTo(ServerObjectMap game)
{
    FieldWriter field(game);
    if (!currencyRules.empty()) field("currency_rule_indexes", asJson(currencyRules));
    return game;
}
