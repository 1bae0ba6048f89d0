#include "install_goldennights.h"

#include "server/core/configuration.h"
#include "server/core/events.h"
#include "server/core/server.h"
#include "server/hubs/duels/duel_houses.h"
#include "server/hubs/levels/level_course.h"

#include <QDateTime>

static constexpr int goldenNightsId = 3; // among the "tournaments"
static constexpr int freeNightTable = 1;
static constexpr qint64 nightBegins = 18 * 3600; // in seconds of this machine's day

namespace {

/** The tickets are no resource of the catalogue, so they are counted here. */
struct GoldenNightTickets {
    static constexpr auto key = "golden_night_tickets";
    static constexpr bool isPaidFor = true;

    int count = 0;
    qint64 played = 0; ///< with the free ticket, in Unix milliseconds

    bool hasFreeFor(const DuelTable& table, qint64 now) const;
    int missingFor(const DuelTable& table) const { return std::max(0, table.entrance - count); }

    template <class Fields> void fields(Fields& field)
    {
        field("count", count);
        field("played", played);
    }
};

}

static int goldenNightsTerm(const QString& key)
{
    return configuration().record().get<ServerObjectArray>("tournaments").maps().at(goldenNightsId).get<qint32>(key);
}

bool GoldenNightTickets::hasFreeFor(const DuelTable& table, qint64 now) const
{
    return table.id == freeNightTable && now - played >= goldenNightsTerm("ticket_generation") * qint64(1000);
}

// ---- the hours

/** Whether they are open, and the second in which that ends; 0: never. */
static std::pair<bool, qint64> goldenNightsHours(Server& server)
{
    if (server.options.isSet("golden-nights")) return { true, 0 };
    const qint64 length = goldenNightsTerm("length"), openFor = length - goldenNightsTerm("off_length");
    const qint64 now = server.now() / 1000, ahead = QDateTime::fromSecsSinceEpoch(now).offsetFromUtc();
    const qint64 sinceOpening = (now + ahead - nightBegins) % length;
    if (sinceOpening < openFor) return { true, now - sinceOpening + openFor };
    return { false, now - sinceOpening + length };
}

static ServerObjectMap goldenNightsState(PlayerRecord& player)
{
    const auto [isOpen, end] = goldenNightsHours(player.server());
    const auto variable = [](const char* key, qint64 value) {
        return ServerObjectMap().put("key", key).put("value", QString::number(value));
    };
    return ServerObjectMap().put(
        "serverVariables", ServerObjectArray().add(variable("gn_running", isOpen)).add(variable("gn_end_time", end)));
}

// ---- the tables

static ServerObjectMap goldenNightsTables(PlayerRecord& player)
{
    const ServerObjectMap file = serverFile("goldennights/tables");
    ServerObjectArray tables;
    for (ServerObjectMap table : file.get<ServerObjectArray>("tables").maps()) {
        joinShare(table, file.get<ServerObjectMap>("board"));
        tables.add(table);
    }
    const auto tickets = player.load<GoldenNightTickets>();
    const auto status = ServerObjectMap().put("realtime_ticket", tickets.count).put("realtime_played", tickets.played);
    auto reply = accept().put("clock", player.server().now()).put("userData", status).put("tables", tables);
    return reply.put("tournament", ServerObjectMap().put("id", goldenNightsId).put("timer", 0)).put("hasGame", false);
}

static std::optional<DuelTable> findNightTable(int id)
{
    static const auto tables = readList<DuelTable>(serverFile("goldennights/tables"), "tables").value();
    static const auto board = read<GameBoard>(serverFile("goldennights/tables"), "board").value();
    const auto found = std::ranges::find(tables, id, &DuelTable::id);
    if (found == tables.end()) return {};
    DuelTable table = *found;
    table.gameDataId = goldenNightsTerm("game_data_id");
    table.board = board;
    return table;
}

static QString refusalAtNight(const PlayerRecord& player, const DuelTable& table)
{
    if (!goldenNightsHours(player.server()).first) return "tournament_is_not_running";
    if (player.level() < table.unlockLevel) return "low_level";
    const auto tickets = player.load<GoldenNightTickets>();
    const bool canPay = tickets.hasFreeFor(table, player.server().now())
        || player.amount("gem") >= tickets.missingFor(table) * goldenNightsTerm("ticket_price");
    return canPay ? QString() : "not enough gem";
}

/** The free ticket, tickets, and gems for those that are missing: the game has asked the player before. */
static ServerRewards chargeAtNight(PlayerRecord& player, const DuelTable& table)
{
    auto tickets = player.load<GoldenNightTickets>();
    const qint64 now = player.server().now();
    ServerRewards paid;
    if (tickets.hasFreeFor(table, now)) {
        tickets.played = now;
        paid = { { "RealtimeTicket", table.entrance } };
    } else {
        const int missing = tickets.missingFor(table), gems = missing * goldenNightsTerm("ticket_price");
        if (!player.charge("gem", gems)) player.server().store().fail("The entrance to a golden night wasn't paid");
        tickets.count -= table.entrance - missing;
        if (gems > 0) paid.push_back({ "gem", gems });
        if (missing < table.entrance) paid.push_back({ "RealtimeTicket", table.entrance - missing });
    }
    player.save(tickets);
    return paid;
}

void installGoldennights(Server& server)
{
    server.options.add({ "golden-nights",
        "Golden nights are open at any time, at the end of the Events tab. Else they are from 18:00 to 22:00, by this "
        "machine's clock." });
    server.userData.add(goldenNightsState);
    addTournamentScreen(server, goldenNightsId, goldenNightsTables);
    server.the<DuelHouses>().add({ findNightTable, refusalAtNight, chargeAtNight, true });
    server.on<RewardGranted>([&server](RewardGranted& granted) {
        if (granted.reward.resource != "RealtimeTicket") return;
        PlayerRecord player = server.record(granted.player);
        auto tickets = player.load<GoldenNightTickets>();
        tickets.count += granted.reward.value;
        player.save(tickets);
    });
    server.forVeteran("goldennights", [](PlayerRecord& player) { player.grant({ "RealtimeTicket", 5 }); });
}
