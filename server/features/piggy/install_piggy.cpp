#include "install_piggy.h"

#include "server/core/events.h"
#include "server/core/server.h"
#include "server/hubs/purchases/sales.h"

namespace {

struct KeptPiggy {
    static constexpr auto key = "piggy";
    static constexpr int base = 30, minimum = 150, capacity = 300;
    static constexpr int level = 4; ///< at which the journey unlocks it

    int id = 1;
    int gems = base;
    qint64 start = 0;
    qint64 finish = 0; ///< 0: it has no end
    bool taken = false; ///< one that has an end was bought or given up
    int unsold = 0; ///< what was in the last one that went unsold. It may be paid, and the receipt still to come

    bool isOver(qint64 now) const { return taken || (finish > 0 && now >= finish); }
    bool hasLastChance() const { return !taken && gems >= capacity; }
    bool isForSale() const { return !taken && gems >= minimum; }

    void empty()
    {
        gems = base;
        taken = finish > 0;
    }

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("gems", gems);
        field("start", start);
        field("finish", finish);
        field("taken", taken);
        field("unsold", unsold);
    }
};

}

/** A login brings a new piggy when the last one is done with, and gives an endless one an end if the server is told to. */
static ServerObjectMap piggyAtLogin(PlayerRecord& player)
{
    const qint64 now = player.server().now();
    const double hours = player.server().options.value("piggy-hours").toDouble();
    auto piggy = player.load<KeptPiggy>();
    if (piggy.isOver(now) && !piggy.hasLastChance())
        piggy = { .id = piggy.id + 1, .unsold = piggy.isForSale() ? piggy.gems : piggy.unsold };
    if (piggy.finish == 0 && hours > 0) {
        piggy.start = now;
        piggy.finish = now + qint64(hours * 3600'000);
    }
    player.save(piggy);

    auto terms = ServerObjectMap().put("id", piggy.id).put("identifier", piggy.finish ? "festive" : "classic");
    terms.put("base_value", KeptPiggy::base).put("min_value", KeptPiggy::minimum).put("max_value", KeptPiggy::capacity);
    terms.put("required_level", KeptPiggy::level);
    if (piggy.finish)
        terms.put("start_time", piggy.start).put("finish_time", piggy.finish).put("deactive_time", piggy.finish);
    return ServerObjectMap().put("piggy_data", terms);
}

static ServerObjectMap piggyAtHome(PlayerRecord& player)
{
    const auto piggy = player.load<KeptPiggy>();
    return ServerObjectMap().put("userPiggyData", ServerObjectMap().put("sum_value", piggy.gems).put("bought", piggy.taken));
}

static void fillPiggy(PlayerRecord player, GameFinished& game)
{
    auto piggy = player.load<KeptPiggy>();
    const int gain = std::min(game.result == "win" ? 30 : 15, KeptPiggy::capacity - piggy.gems);
    if (!game.playedOut || player.level() < KeptPiggy::level || gain <= 0 || piggy.isOver(player.server().now())) return;
    piggy.gems += gain;
    player.save(piggy);
    game.reply.put("piggy_current", ServerObjectMap().put("value", gain).put("sum_value", piggy.gems));
}

static std::optional<Sale> sellPiggy(PlayerRecord& player, int)
{
    auto piggy = player.load<KeptPiggy>();
    const bool isFormer = !piggy.isForSale();
    const int gems = isFormer ? std::exchange(piggy.unsold, 0) : piggy.gems;
    if (gems == 0) return {};
    if (!isFormer) piggy.empty();
    player.save(piggy);
    return Sale { gems, "Piggy", { { "gem", gems } }, ServerObjectMap().put("is_former", isFormer) };
}

static ServerObjectMap releasePiggy(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    auto piggy = record.load<KeptPiggy>();
    if (request.get<qint32>("piggy_id") != piggy.id || !piggy.isOver(player.server().now()))
        return refuse("piggy_is_not_over").put("success", false);
    if (piggy.isForSale()) piggy.unsold = piggy.gems;
    piggy.empty();
    record.save(piggy);
    return ServerObjectMap().put("success", true);
}

void installPiggy(Server& server)
{
    server.options.addHelp(
        "The piggy bank opens at level 4, on the left rail, and matches fill it. One more fills the veteran's.");
    server.options.add({ "piggy-hours", "Piggy banks end so many hours after a login.", "HOURS" });
    server.userData.add(piggyAtLogin);
    server.homeData.add(piggyAtHome);
    server.on<GameFinished>([&server](GameFinished& game) { fillPiggy(server.record(game.player), game); });
    server.the<Sales>().add("piggy", sellPiggy);
    server.handler("PiggyHandler").on("ReleasePiggy", releasePiggy, Handler::Refusal::Flag);
    server.forVeteran("piggy", [](PlayerRecord& veteran) { veteran.save(KeptPiggy { .gems = KeptPiggy::capacity - 15 }); });
}
