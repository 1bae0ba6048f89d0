#include "install_referral.h"

#include "server/core/configuration.h"
#include "server/core/events.h"
#include "server/core/server.h"

namespace {

/** Both sides of a player: whom they have invited, and who has invited them. */
struct Invitations {
    static constexpr auto key = "invitations";
    std::vector<int> waiting, consumed;
    int inviter = 0;
    bool rewarded = false; ///< for being invited

    template <class Fields> void fields(Fields& field)
    {
        field("waiting", waiting);
        field("consumed", consumed);
        field("inviter", inviter);
        field("rewarded", rewarded);
    }
};

}

static bool countsAsInvitee(const PlayerRecord& player)
{
    return player.level() >= serverVariable("inv_invitee_level").toInt();
}

/** Grants the table's entry for so many friends, if it has one; the invited player's own is that for none. */
static ServerObjectMap payReferral(PlayerRecord& player, int count)
{
    for (ServerObjectMap entry : configuration().get<ServerObjectArray>("inviteFriendsRewards").maps()) {
        if (entry.get<qint32>("count") != count) continue;
        player.grant(ServerReward::named(entry.get<QString>("reward_type"), entry.get<qint32>("reward_amount")));
        entry.remove("count");
        return ServerObjectMap().put("reward", entry);
    }
    return {};
}

static void addInvitee(PlayerRecord inviter, int invitee)
{
    auto invitations = inviter.load<Invitations>();
    invitations.waiting.push_back(invitee);
    inviter.save(invitations);
}

static ServerObjectMap listInvites(Player& player, const ServerObjectMap&)
{
    const auto invitations = PlayerRecord(player).load<Invitations>();
    ServerObjectArray invites;
    for (const int id : invitations.waiting)
        invites.add(player.server().record(id).profile());
    return ServerObjectMap().put("consumed_count", int(invitations.consumed.size())).put("invites", invites);
}

static ServerObjectMap consumeInviterReward(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    const int invitee = request.get<qint32>("invitee");
    auto invitations = record.load<Invitations>();
    if (std::erase(invitations.waiting, invitee) == 0) return refuse("not_invited");
    if (!countsAsInvitee(player.server().record(invitee))) return refuse("low_level");
    invitations.consumed.push_back(invitee);
    record.save(invitations);
    return payReferral(record, int(invitations.consumed.size()));
}

static ServerObjectMap addInviter(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    const PlayerRecord inviter = player.server().record(request.get<qint32>("inviter_code"));
    auto invitations = record.load<Invitations>();
    if (invitations.inviter == inviter.id() && inviter.id() > 0 && !invitations.rewarded) return {}; // its reply was lost
    if (invitations.inviter != 0) return refuse("already_invited");
    if (inviter.id() == record.id() || inviter.profile().isEmpty() || inviter.load<Invitations>().inviter == record.id())
        return refuse("invalid_code");
    invitations.inviter = inviter.id();
    record.save(invitations);
    addInvitee(inviter, record.id());
    return {};
}

static ServerObjectMap consumeInviteeReward(Player& player, const ServerObjectMap&)
{
    PlayerRecord record(player);
    auto invitations = record.load<Invitations>();
    if (invitations.inviter == 0 || invitations.rewarded) return refuse("no_reward");
    if (!countsAsInvitee(record)) return refuse("low_level");
    invitations.rewarded = true;
    record.save(invitations);
    player.server().tell(FriendBrought { invitations.inviter });
    return payReferral(record, 0);
}

void installReferral(Server& server)
{
    server.handler("InviteFriendsHandler")
        .on("INV_GetInvites", listInvites)
        .on("INV_ConsumeInviterReward", consumeInviterReward)
        .on("INV_AddInviter", addInviter)
        .on("INV_ConsumeInviteeReward", consumeInviteeReward);
    server.userData.add([](PlayerRecord& player) {
        const auto invitations = player.load<Invitations>();
        return ServerObjectMap()
            .put("inviter_id", invitations.rewarded ? 0 : invitations.inviter)
            .put("invitee_rewarded", invitations.rewarded);
    });
    server.forVeteran("referral", [](PlayerRecord& veteran) {
        for (const int invitee : { 55, 56, 1030, 51 })
            addInvitee(veteran, invitee);
    });
    server.options.addHelp("Referrals are on the rewards page. The veteran has invited some, and 51 is a friend's code.");
}
