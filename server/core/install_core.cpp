#include "install_core.h"

#include "http_service.h"
#include "levels.h"
#include "server.h"
#include "waiting_rewards.h"

static void fillPockets(PlayerRecord& veteran)
{
    constexpr int level = 30;
    veteran.change("exp", std::max(0, expFor(level) - veteran.amount("exp")));
    veteran.set("LevelUp", "collected", QString::number(veteran.level()));
    veteran.change("gem", 50'000);
    for (const char* resource : { "ticket", "diceToken", "prizeRoadTicket", "diceWorldTicket" })
        veteran.change(resource, 200);
    for (const char* chest : { "silverChest", "goldChest", "rubyChest" })
        veteran.change(chest, 5);
}

void installCore(Server& server)
{
    server.handler("Ping").forAnybody().always([](Player& player, const ServerObjectMap&) {
        player.send("Pong", {});
        return std::nullopt;
    });
    server.homeData.add(
        [](PlayerRecord& player) { return ServerObjectMap().put("userRewards", write(WaitingRewards(player).listed())); });
    server.forVeteran("core", fillPockets);

    // How ./play reaches a server that is running already. No page in a browser can send a PUT here unasked.
    server.http().page("/later", [&server](const QHttpServerRequest& request) {
        const double hours = request.query().queryItemValue("hours").toDouble();
        if (request.method() != QHttpServerRequest::Method::Put || !(hours > 0 && hours <= 24 * 366))
            return QHttpServerResponse(QHttpServerResponder::StatusCode::BadRequest);
        server.moveOn(Timetable::Duration(qint64(hours * 3'600'000)));
        return QHttpServerResponse(QHttpServerResponder::StatusCode::Ok);
    });
}
