#include "install_goldennights.h"

#include "server/core/configuration.h"
#include "server/core/events.h"
#include "server/core/server.h"
#include "server/hubs/levels/level_course.h"

static constexpr int goldenNightsId = 3; // among the "tournaments"

namespace {

/** They are no resource of the catalogue, so they are counted here. */
struct GoldenNightTickets {
    static constexpr auto key = "golden_night_tickets";

    int count = 0;

    template <class Fields> void fields(Fields& field) { field("count", count); }
};

}

/** Whatever holds, holds from the login on for its whole length, up to a full hour. */
static ServerObjectMap goldenNightsState(Server& server)
{
    const bool isOpen = server.options.isSet("golden-nights");
    const ServerObjectMap terms = configuration().record().get<ServerObjectArray>("tournaments").maps().at(goldenNightsId);
    const int closedFor = terms.get<qint32>("off_length");
    const qint64 end = (server.now() / 1000 + (isOpen ? terms.get<qint32>("length") - closedFor : closedFor)) / 3600 * 3600;
    const auto variable = [](const char* key, qint64 value) {
        return ServerObjectMap().put("key", key).put("value", QString::number(value));
    };
    return ServerObjectMap().put(
        "serverVariables", ServerObjectArray().add(variable("gn_running", isOpen)).add(variable("gn_end_time", end)));
}

/** Nobody ever plays at them, so the free ticket is always ready. */
static ServerObjectMap goldenNightsTables(PlayerRecord& player)
{
    const ServerObjectMap file = serverFile("goldennights/tables");
    ServerObjectArray tables;
    for (ServerObjectMap table : file.get<ServerObjectArray>("tables").maps()) {
        joinShare(table, file.get<ServerObjectMap>("board"));
        tables.add(table);
    }
    const auto status = ServerObjectMap()
                            .put("realtime_ticket", player.load<GoldenNightTickets>().count)
                            .put("realtime_played", qint64(0));
    auto reply = accept().put("clock", player.server().now()).put("userData", status).put("tables", tables);
    return reply.put("tournament", ServerObjectMap().put("id", goldenNightsId).put("timer", 0)).put("hasGame", false);
}

void installGoldennights(Server& server)
{
    server.options.add(
        { "golden-nights", "Golden nights are open, at the end of the Events tab. Their tables find nobody." });
    server.userData.add([&server](PlayerRecord&) { return goldenNightsState(server); });
    addTournamentScreen(server, goldenNightsId, goldenNightsTables);
    server.on<RewardGranted>([&server](RewardGranted& granted) {
        if (granted.reward.resource != "RealtimeTicket") return;
        PlayerRecord player = server.record(granted.player);
        player.save(GoldenNightTickets { player.load<GoldenNightTickets>().count + granted.reward.value });
    });
    server.forVeteran("goldennights", [](PlayerRecord& player) { player.grant({ "RealtimeTicket", 5 }); });
}
