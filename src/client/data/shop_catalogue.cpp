#include "shop_catalogue.h"

#include "server_variables.h"
#include "unix_time.h"

QDateTime shopBundleClass::endTime() const
{
    return fromUnixTime(startTime).addSecs(duration);
}

bool shopBundleClass::isStarterPack(const ServerVariables& variables) const
{
    return label && *label == variables.getValue("offer_starter_pack_label", "StarterPack");
}
