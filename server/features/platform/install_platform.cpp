#include "install_platform.h"

#include "server/core/server.h"

namespace {

struct Origin {
    static constexpr auto key = "acquisition";

    QString ad, adSet, campaign, source, status;

    template <class Fields> void fields(Fields& field)
    {
        field("acquisition_ad", ad);
        field("acquisition_ad_set", adSet);
        field("acquisition_campaign", campaign);
        field("acquisition_source", source);
        field("acquisition_status", status);
    }
};

}

void installPlatform(Server& server)
{
    server.handler("Acquisition").on("ACQ_LogData", [](Player& player, const ServerObjectMap& request) {
        const auto origin = read<Origin>(request);
        if (origin) PlayerRecord(player).save(*origin);
        return ServerObjectMap().put("success", origin.has_value());
    });
}
