/*
 * Sells dice covers through machines that take tokens, lets players wear them and tells who has
 * which. The machines are read from the configuration once and number their covers consecutively,
 * so the last number is also the total. Cover 1 is the plain one: it can be worn without being
 * owned, no machine holds it, and coversOf leaves it out. The lists of covers told for oneself and
 * for others are built from coversOf.
 */
#include "owned.h"

#include "server/core/configuration.h"
#include "server/core/server.h"

namespace {

/** Each holds the next `dice_count` covers, from number 2 on. */
struct CoverMachine {
    int id = -1;
    int price = 0;
    int count = 0;
    // Not read from the configuration; coverMachines() fills it.
    std::vector<qint32> covers {};

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("price"), price);
        field(required("dice_count"), count);
    }
};

}

static constexpr int plainCover = 1;

static const std::vector<CoverMachine>& coverMachines()
{
    static const auto all = [] {
        auto machines = readEach<CoverMachine>(configuration(), "diceMachines");
        // The number runs on from one machine to the next: machines of 3 and 4 dice hold 2 to 4
        // and 5 to 8. Changing a count or the order of the machines therefore shifts the later
        // numbers, and covers that players already own would belong to other machines.
        for (int cover = plainCover; CoverMachine & machine : machines)
            while (int(machine.covers.size()) < machine.count)
                machine.covers.push_back(++cover);
        return machines;
    }();
    return all;
}

static const CoverMachine* machineIn(const ServerObjectMap& request)
{
    const auto found = std::ranges::find(coverMachines(), request.get<qint32>("machine_id"), &CoverMachine::id);
    return found == coverMachines().end() ? nullptr : &*found;
}

int coverCount()
{
    // Numbers start at 1 without gaps, so the last one is the count, the plain cover included.
    // There must be a machine, and the last one must hold a cover.
    return coverMachines().back().covers.back();
}

std::set<int> coversOf(const PlayerRecord& player)
{
    std::set<int> covers = ownedBy(player, "diceCover", coverCount());
    // The worn cover counts as owned even without a record of it. The plain one, which may get in
    // here or through a scripted player's ids, is dropped next.
    covers.insert(player.profile().get<qint32>("dice_cover"));
    std::erase_if(covers, [](int cover) { return cover <= plainCover; });
    return covers;
}

/** Adds them as records of holdings, if there are any. */
static ServerObjectMap withCovers(ServerObjectMap reply, const PlayerRecord& player)
{
    ServerObjectArray dices;
    for (int cover : coversOf(player))
        dices.add(ServerObjectMap()
                .put("resource_id", ServerResource::find("diceCover")->id)
                .put("collectable_id", cover)
                .put("amount", 1));
    return dices.isEmpty() ? reply : reply.put("dices", dices);
}

// Lists the machines that the tokens suffice for, under the key that the caller wants. With the
// largest int as tokens, as for the home data, it lists them all.
static ServerObjectMap machineState(const char* key, int tokens)
{
    std::vector<qint32> ids;
    for (const CoverMachine& machine : coverMachines())
        if (machine.price <= tokens) ids.push_back(machine.id);
    return ServerObjectMap().put("diceMachineState", ServerObjectMap().put("available", true).put(key, ids));
}

static ServerObjectMap ownedDiceCovers(Player& player, const ServerObjectMap&)
{
    const PlayerRecord record(player);
    return withCovers(machineState("affordables", record.amount("diceToken")).put("total", coverCount()), record);
}

static ServerObjectMap userDiceCollection(Player& player, const ServerObjectMap& request)
{
    const int other = request.get<qint32>("other_user_id");
    return withCovers(ServerObjectMap().put("other_user_id", other), player.server().record(other));
}

static ServerObjectMap wearCover(Player& player, const ServerObjectMap& request)
{
    const int cover = request.get<qint32>("dice_id");
    if (cover != plainCover && !PlayerRecord(player).has("diceCover", cover)) return refuse("not_owned");
    player.server().store().run("UPDATE accounts SET dice_cover = ? WHERE id = ?", { cover, player.id().value() });
    return accept().put("dice_id", cover);
}

static ServerObjectMap machineData(Player& player, const ServerObjectMap& request)
{
    const CoverMachine* machine = machineIn(request);
    if (!machine) return refuse("unknown_machine");
    return accept()
        .put("id", machine->id)
        .put("token", PlayerRecord(player).amount("diceToken"))
        .put("dices", machine->covers);
}

static ServerObjectMap diceFromMachine(Player& player, const ServerObjectMap& request)
{
    const CoverMachine* machine = machineIn(request);
    if (!machine) return refuse("unknown_machine");
    PlayerRecord record(player);
    // A copy, because the machine's own list is shared by all requests.
    std::vector<qint32> left = machine->covers;
    std::erase_if(left, [&](int cover) { return record.has("diceCover", cover); });
    // Refused before the charge, so a player who has everything in the machine pays nothing. It
    // also keeps the random bound below from being zero.
    if (left.empty()) return refuse("no_cover");
    if (!record.charge("diceToken", machine->price)) return refuse("not_enough_token");

    const int cover = left[player.server().random().bounded(quint32(left.size()))];
    record.grant({ "diceCover", cover });
    return accept().put("dice_id", cover).put("machineID", machine->id).put("price", machine->price);
}

void installCovers(Server& server)
{
    server.handler("DiceCover")
        .on("GetOwnedDiceCovers", ownedDiceCovers)
        .on("SetDiceCover", wearCover)
        .on("GetMachineData", machineData)
        .on("GetDiceFromMachine", diceFromMachine);
    server.handler("Statistics").on("GetUserDiceCollection", userDiceCollection);
    server.homeData.add([](PlayerRecord&) { return machineState("actives", std::numeric_limits<int>::max()); });
}
