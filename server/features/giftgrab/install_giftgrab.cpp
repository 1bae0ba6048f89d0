#include "install_giftgrab.h"

#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/hubs/purchases/sales.h"
#include "wire/json.h"

namespace {

/** In the form in which replies bring it. */
struct GrabRound {
    static constexpr auto key = "giftgrab";

    int type = 0; ///< 1: golden
    int level = 0; ///< 0: the player has never played
    int revived = 0, revives = 0, lose = 0;
    qint64 endTime = 0;
    QString prizes = "{}";

    bool runs() const { return level > 0 && endTime == 0; }
    int reviveCost() const { return 20 * (revives + 1); }
    ServerObjectMap place() const { return ServerObjectMap().put("type", type).put("level", level); }

    template <class Fields> void fields(Fields& field)
    {
        field("type", type);
        field("level", level);
        field("revived", revived);
        field("revives_count", revives);
        field("lose", lose);
        field("end_time", endTime);
        field("prizes", prizes);
    }
};

}

static constexpr int grabBoxes = 4;

static int grabSetting(const char* key)
{
    return configuration().get<ServerObjectMap>("giftGrabSettings").get<qint32>(key);
}

static ServerObjectMap grabFailure(const QString& error)
{
    return refuse(error).put("success", false);
}

static ServerObjectMap gathered(const GrabRound& round)
{
    return std::get<ServerObjectMap>(fromJsonText(round.prizes.toUtf8()).value());
}

/** Grants what was gathered, unless the round is lost, and gives the keys that say so. */
static ServerObjectMap endRound(PlayerRecord& player, GrabRound& round)
{
    const ServerObjectMap prizes = round.lose ? ServerObjectMap() : gathered(round);
    for (const QString& name : prizes.keys())
        player.grant(ServerReward::named(name, prizes.get<qint32>(name)));
    round.endTime = player.server().now();
    player.save(round);
    return round.place()
        .put("success", true)
        .put("finish", true)
        .put("rewards", prizes.isEmpty() ? QString() : QString(toJsonText(prizes)));
}

static ServerObjectMap grabSettings(Player& player, const ServerObjectMap&)
{
    const auto round = PlayerRecord(player).load<GrabRound>();
    ServerObjectMap reply = ServerObjectMap()
                                .put("success", true)
                                .put("server_time", player.server().now())
                                .put("levels", serverFile("giftgrab/levels"));
    return round.level == 0 ? reply : reply.put("userStatus", write(round)).put("revive_cost", round.reviveCost());
}

static ServerObjectMap boxOf(const QString& type, int count)
{
    return ServerObjectMap().put("type", type).put("count", count);
}

/** Prizes grow with the level; a jackpot trebles them, and gold doubles them. */
static ServerObjectMap drawBox(Server& server, const GrabRound& round, bool isJackpot)
{
    const int worth = (1 + round.level / 3) * (isJackpot ? 3 : 1) * (1 + round.type);
    const ServerReward prizes[]
        = { { "gem", worth + 1 }, { "gem", 2 * worth }, { "diceToken", (worth + 1) / 2 }, { "ticket", (worth + 3) / 4 } };
    const auto [type, count] = prizes[server.random().bounded(int(std::size(prizes)))].older();
    return boxOf(type, count);
}

static ServerObjectMap openGiftBox(Player& asking, const ServerObjectMap&)
{
    Server& server = asking.server();
    PlayerRecord player(asking);
    auto round = player.load<GrabRound>();
    if (!round.runs()) {
        if (player.level() < grabSetting("level_req")) return grabFailure("low_level");
        if (round.level > 0 && server.now() < round.endTime + grabSetting("free_timeout") * qint64(1000))
            return grabFailure("too_early");
        round = { .level = 1 };
    }
    if (round.lose) return grabFailure("round_lost");

    // The first box, a jackpot and the box after a revive are never empty.
    const auto table = serverFile("giftgrab/levels").get<ServerObjectMap>(QString::number(round.type));
    const bool isJackpot = std::ranges::count(table.get<std::vector<qint32>>("jackpots"), round.level);
    const bool hasEmptyBox = !isJackpot && round.level > 1 && !round.revived;
    const int emptyBox = hasEmptyBox ? server.random().bounded(grabBoxes) : -1;
    ServerObjectMap reply = round.place().put("success", true);
    if (emptyBox == 0) {
        round.lose = 1;
        player.save(round);
        return reply.put("empty", true).put("reviveCost", round.reviveCost());
    }

    ServerObjectMap won = drawBox(server, round, isJackpot);
    for (const ServerObjectMap& special : table.get<ServerObjectArray>("specials").maps())
        if (special.get<qint32>("level") == round.level)
            won = boxOf(special.get<QString>("prize"), special.get<qint32>("count"));
    ServerObjectArray boxes = ServerObjectArray().add(won);
    for (int box = 1; box < grabBoxes; ++box)
        boxes.add(box == emptyBox ? boxOf("empty", 0) : drawBox(server, round, isJackpot));

    ServerObjectMap prizes = gathered(round);
    const auto name = won.get<QString>("type");
    round.prizes = toJsonText(prizes.put(name, prizes.get<qint32>(name) + won.get<qint32>("count")));
    round.revived = 0;
    if (round.level == table.get<qint32>("count")) return endRound(player, round).put("prizes", boxes);
    ++round.level;
    player.save(round);
    return reply.put("prizes", boxes);
}

static ServerObjectMap reviveRound(Player& asking, const ServerObjectMap&)
{
    PlayerRecord player(asking);
    auto round = player.load<GrabRound>();
    const int cost = round.reviveCost();
    if (!round.runs() || !round.lose) return refuse("not_lost");
    if (!player.charge("gem", cost)) return refuse("no_gem");
    round.lose = 0;
    round.revived = 1;
    ++round.revives;
    player.save(round);
    return round.place().put("cost", cost);
}

static std::optional<ServerObjectMap> leaveRound(Player& asking, const ServerObjectMap&)
{
    PlayerRecord player(asking);
    auto round = player.load<GrabRound>();
    if (!round.runs()) return refuse("no_round");
    asking.send("GG_Leave", round.place().put("lose", bool(round.lose)), asking.request());
    asking.send("GG_OpenGiftBox", endRound(player, round));
    return std::nullopt;
}

void installGiftgrab(Server& server)
{
    server.handler("GiftGrabData")
        .on("GG_GetSettings", grabSettings, Handler::Refusal::Flag)
        .on("GG_OpenGiftBox", openGiftBox, Handler::Refusal::Flag)
        .on("GG_Revive", reviveRound)
        .on("GG_Leave", leaveRound);
    server.options.addHelp(
        "Gift grab opens at level 3. Its round is free every four hours; between them a golden one is sold.");
    server.userData.add([](PlayerRecord& player) {
        const auto round = player.load<GrabRound>();
        return round.level == 0 ? ServerObjectMap() : ServerObjectMap().put("giftGrabStatus", write(round));
    });
    server.the<Sales>().add("gift_grab", [](PlayerRecord& player, int) -> std::optional<Sale> {
        if (player.load<GrabRound>().runs()) return {};
        player.save(GrabRound { .type = 1, .level = 1 });
        return Sale { 1, "GiftGrab" };
    });
}
