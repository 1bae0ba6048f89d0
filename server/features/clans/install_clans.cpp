/*
 * Connects the clan requests with the classes that carry them out, and the clans with the rest of
 * the server. Three helpers turn an action into an answer: one for what a player does, one for
 * questions about a named clan, and one for the chat of the player's own clan. Each builds its
 * objects anew per request, so an action works on the present state. Apart from requests, clan
 * data is added to user data and profiles, and the clans' tournament follows events of games,
 * leaving and endings.
 */
#include "install_clans.h"

#include "clan_affairs.h"
#include "clan_contest.h"
#include "clan_talk.h"
#include "scripted_clans.h"
#include "server/core/server.h"

namespace {

using Keys = const ServerObjectMap&;

/** For what a player does about clans. */
Handler::Answer clanAffair(const std::function<ServerObjectMap(ClanAffairs&, Keys)>& action)
{
    // The action is copied into the answer, which is called long after this function has returned.
    return [action](Player& player, Keys request) {
        ClanAffairs affairs { PlayerRecord(player) };
        return action(affairs, request);
    };
}

/** For what anybody may ask about the clan that the request names. Of one that is gone there is nothing to tell. */
Handler::Answer aboutClan(const std::function<ServerObjectMap(const ClanContest&, const ServerClan&)>& tell)
{
    return [tell](Player& player, Keys request) {
        const auto clan = ClanRegister(player.server()).find(request.get<qint32>("clan_id"));
        // The contest reads all standings when it is made, so it is made only if the clan exists.
        return clan ? tell(ClanContest(player.server()), *clan) : ServerObjectMap();
    };
}

// The clan and the member come from the player who asks, not from the request, so nobody can write
// in another clan or in another's name. The action is a plain function pointer, so the lambdas
// passed here can't capture anything.
Handler::Answer inClanTalk(ServerObjectMap (*action)(ClanTalk&, int member, Keys))
{
    return [action](Player& player, Keys request) {
        const auto clan = ClanRegister(player.server()).of(*player.id());
        if (!clan) return refuse("not_member_of_any_clan");
        ClanTalk talk(player.server(), *clan);
        return action(talk, *player.id(), request);
    };
}

}

// The same clan data is wanted under different keys by a request and by the user data. Without a
// clan the map stays empty.
static ServerObjectMap ownClanUnder(const QString& key, const PlayerRecord& player)
{
    const auto clan = ClanRegister(player.server()).of(player.id());
    return clan ? ServerObjectMap().put(key, ClanContest(player.server()).told(*clan)) : ServerObjectMap();
}

static ServerObjectMap searchClans(Player& player, Keys request)
{
    const ClanContest contest(player.server());
    // A missing phrase becomes an empty one, which every name contains, so such a search lists all
    // clans.
    const QString phrase = read<QString>(request, "phrase").value_or(QString()).trimmed();
    const std::optional<int> id = read<int>(request, "clan_id");
    ServerObjectArray found;
    // An id outweighs the phrase, which is then ignored.
    for (const ServerClan& clan : ClanRegister(player.server()).all())
        if (id ? clan.id == *id : clan.charter.name.contains(phrase, Qt::CaseInsensitive)) found.add(contest.told(clan));
    // Noticed at each search, even if nothing was found.
    noticeClanSeeker(player.server(), *player.id());
    return ServerObjectMap().put("clan_array", found);
}

static ServerObjectMap clanHistory(Player& player, Keys)
{
    Server& server = player.server();
    const auto clan = ClanRegister(server).of(*player.id());
    // Without a clan this is an ordinary answer, not a refusal, and it has neither history nor
    // score.
    if (!clan) return ServerObjectMap().put("online_member_count", 0);
    const auto isOnline = [&server](int member) { return server.record(member).isHere(); };
    return ServerObjectMap()
        .put("chat_history", ClanTalk(server, *clan).history())
        .put("online_member_count", int(std::ranges::count_if(clan->members, isOnline)))
        .put("score", qint64(ClanContest(server).scoreOf(*clan)));
}

static void addClanMembership(Handler& handler)
{
    // A charter that can't be read goes on as a default one, and the checks in create and edit
    // deal with it.
    const auto charter = [](Keys request) { return read<ClanCharter>(request).value_or(ClanCharter()); };
    const auto join = clanAffair([](ClanAffairs& it, Keys request) { return it.join(request.get<qint32>("clan_id")); });
    handler.on("CLAN_Create", clanAffair([charter](ClanAffairs& it, Keys request) { return it.create(charter(request)); }));
    handler.on("CLAN_Edit", clanAffair([charter](ClanAffairs& it, Keys request) { return it.edit(charter(request)); }));
    // Both names lead to the same action, because join itself decides by the clan's charter
    // whether the player comes in or only asks.
    handler.on("CLAN_Join", join).on("CLAN_RequestJoin", join);
    handler.on("CLAN_Invite",
        clanAffair([](ClanAffairs& it, Keys request) { return it.invite(request.get<qint32>("invited_user_id")); }));
    handler.on("CLAN_AcceptJoinRequest",
        clanAffair([](ClanAffairs& it, Keys request) { return it.acceptApplication(request.get<qint32>("req_id")); }));
    handler.on("CLAN_Leave", clanAffair([](ClanAffairs& it, Keys) { return it.leave(); }));
    handler.on("CLAN_SendLeaderMessage",
        clanAffair([](ClanAffairs& it, Keys request) { return it.sendLeaderMessage(request.get<QString>("message")); }));
    using enum ClanAffairs::Measure;
    // The name of the request is made from that of the measure, so renaming one in the enum
    // changes the request, too. A new measure has to be added to this list to be reachable.
    for (const auto measure : { Promote, Demote, Kick, Mute })
        handler.on("CLAN_" + nameOf(measure), clanAffair([measure](ClanAffairs& it, Keys request) {
            return it.take(measure, request.get<qint32>("user_id"));
        }));
}

static void addClanLookUps(Server& server, Handler& handler)
{
    handler.on("CLAN_Search", searchClans);
    handler.on(
        "CLAN_GetUserClan", [](Player& player, Keys) { return ownClanUnder("user_clan_data", PlayerRecord(player)); });
    handler.on("CLAN_GetData", aboutClan([](const ClanContest& contest, const ServerClan& clan) {
        return ServerObjectMap().put("clan_data", contest.told(clan));
    }));
    handler.on("CLAN_GetClanScore", aboutClan([](const ClanContest& contest, const ServerClan& clan) {
        return ServerObjectMap().put("score", contest.scoreOf(clan));
    }));
    handler.on("CLAN_GetMembers", aboutClan([](const ClanContest& contest, const ServerClan& clan) {
        // The members come sorted by score, while the rank beside them is that of the clan.
        const ServerObjectArray members = contest.told(contest.members(clan));
        return ServerObjectMap().put("clan_member_array", members).put("clan_rank", qint64(contest.rankOf(clan)));
    }));

    server.userData.add([](PlayerRecord& player) { return ownClanUnder("clan_data", player); });
    // The profile is changed within the event, so the logo has to be put in before the handler
    // returns. A player without a clan gets no logo key.
    server.on<ProfileShown>([&server](ProfileShown& shown) {
        if (const auto clan = ClanRegister(server).of(shown.player)) shown.profile.put("clan_logo", clan->charter.logo);
    });
    server.profile.add([&server](PlayerRecord& player) {
        const auto clan = ClanRegister(server).of(player.id());
        if (!clan) return ServerObjectMap();
        // The role is that of the player whose profile it is; the rest is about the clan.
        return ServerObjectMap().put(
            "clan", ClanContest(server).told(*clan).put("user_rank", nameOf(player.load<ClanSeat>().role)));
    });
}

static void addClanChat(Handler& handler)
{
    // Not wrapped by inClanTalk like the others, since that would refuse a player without a clan.
    handler.on("CLAN_ChatHistory", clanHistory);
    handler.on("CLAN_SendChatMessage", inClanTalk([](ClanTalk& talk, int member, Keys request) {
        return talk.send(member, request.get<ServerObjectMap>("message"));
    }));
    handler.on("CLAN_ReportChat", inClanTalk([](ClanTalk& talk, int member, Keys request) {
        return talk.report(member, request.get<qint32>("chat_id"));
    }));
    handler.on("CLAN_AcceptChallengeMessage", inClanTalk([](ClanTalk& talk, int member, Keys request) {
        return talk.takeChallenge(member, request.get<qint32>("message_id"));
    }));
}

static void addClanTournament(Server& server)
{
    Handler& handler = server.handler("ClanTournament").underItsName();
    handler.on("ClanTour_GetLeaderboard", [&server](Player& player, Keys) {
        PlayerRecord record(player);
        return ClanContest(server).leaderboardFor(record);
    });
    handler.on("ClanTour_GetClanTopMembers", aboutClan([](const ClanContest& contest, const ServerClan& clan) {
        return ServerObjectMap().put("topUsersArray", contest.told(contest.topMembers(clan)));
    }));

    // Only games of a clan tournament are refused here, and only to players without a clan. A
    // request without a tournament is looked up as 0.
    server.on<GameBeginning>([&server](GameBeginning& game) {
        const auto tournament = TournamentSchedule(server).find(read<int>(game.request, "tournament_id").value_or(0));
        if (tournament && tournament->series->isForClans() && !ClanRegister(server).of(game.player))
            game.refusal = "not_member_of_any_clan";
    });
    // The contest serves only to find the tournament that is visible now. If there is none, there
    // is no score to drop.
    server.on<ClanLeft>([&server](ClanLeft& left) { // no score is carried to another clan
        if (const auto tournament = ClanContest(server).tournament())
            TournamentField(server, *tournament).dropScore(left.player);
    });
    // The tournament is handed over from the event. The other constructor would look for a visible
    // one, which needn't be the one that has just ended.
    server.on<TournamentEnded>([&server](TournamentEnded& end) {
        if (end.tournament.series->isForClans()) ClanContest(server, end.tournament).givePrizes();
    });
}

void installClans(Server& server)
{
    // The figures in this text are fixed. The level that is really asked for comes from the server
    // variable clan_required_level, so a change there has to be repeated here.
    server.options.addHelp(
        "Clans open at level 5. Closed ones accept within seconds, who looks at the list for 45 seconds is invited, and "
        "a new clan gets two applicants within a minute. The Clan War ends ten hours after the server's first start.");
    // One handler takes membership, look-ups and chat, while the tournament has its own.
    Handler& handler = server.handler("ClanRequestHandler");
    addClanMembership(handler);
    addClanLookUps(server, handler);
    addClanChat(handler);
    addClanTournament(server);
    addScriptedClans(server);
}
