/*
 * Works out when a bundle's offer ends, and whether its label marks it as the starter pack.
 */
#include "shop_catalogue.h"

#include "data/server_variables.h"
#include "data/unix_time.h"

QDateTime shopBundleClass::endTime() const
{
    return fromUnixTime(startTime).addSecs(duration);
}

bool shopBundleClass::isStarterPack(const ServerVariables& variables) const
{
    return label && *label == variables.getValue("offer_starter_pack_label", "StarterPack");
}
