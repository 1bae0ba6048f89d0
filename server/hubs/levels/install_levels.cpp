#include "install_levels.h"

#include "level_play.h"
#include "server/core/server.h"

namespace {

/** What the handler "Tournament" knows, by the ids of the "tournaments". */
struct StandingTournaments {
    std::map<int, LevelCourse> courses;
    std::map<int, std::function<ServerObjectMap(PlayerRecord&)>> screens;
};

using CourseAction
    = std::function<ServerObjectMap(const LevelCourse&, PlayerRecord&, CourseStanding&, const ServerObjectMap&)>;

}

static qint64 endOfCourse(const LevelCourse& course, qint64 moment)
{
    const qint64 length = CourseTerms::of(course).length * qint64(1000);
    return (moment / length + 1) * length;
}

/** When a course's next period begins, it is as the player has left it. Only who was through begins anew. */
static CourseStanding standingOn(const LevelCourse& course, const PlayerRecord& player)
{
    auto standing = player.load<CourseStanding>(course.name);
    const bool isThrough = standing.level >= course.levelCount;
    if (isThrough && endOfCourse(course, standing.played) <= player.server().now()) standing.level = standing.highest = 0;
    return standing;
}

/** The map hears where the player stood and which way it goes. It shows that once, so the move is made here. */
static ServerObjectMap showMap(const LevelCourse& course, PlayerRecord& player)
{
    auto standing = standingOn(course, player);
    ServerObjectMap data;
    data.put(course.name + "_level", standing.level).put(course.name + "_dir", standing.direction);
    data.put(course.name + "_ticket", player.amount(course.ticket())).put(course.name + "_played", standing.played);
    if (course.kind == GameKind::PrizeRoad) data.put(course.name + "_highest", standing.highest);

    const qint64 now = player.server().now();
    const int timer = int((endOfCourse(course, now) - now + 999) / 1000);
    auto reply = accept().put("clock", now).put("userData", data).put("hasGame", standing.game.has_value());
    reply.put("tournament", ServerObjectMap().put("id", course.tournamentId).put("timer", timer));
    joinShare(reply, course.onTheMap);
    joinShare(reply, makePendingMove(course, player, standing));
    player.save(standing, course.name);
    return reply;
}

static ServerObjectMap courseAtHome(const LevelCourse& course, PlayerRecord& player)
{
    const CourseTerms terms = CourseTerms::of(course);
    const auto standing = standingOn(course, player);
    auto told = ServerObjectMap().put("running", true).put("end", endOfCourse(course, player.server().now()));
    told.put("min_level", terms.minLevel).put("last_played", standing.played);
    return ServerObjectMap().put(course.homeKey, told.put(course.name + "_level", standing.level));
}

static ServerObjectMap unfinishedLevel(const LevelCourse& course, PlayerRecord& player)
{
    ServerObjectArray list;
    if (const auto game = player.load<CourseStanding>(course.name).game) list.add(toldLevelGame(course, *game));
    return ServerObjectMap().put("tournament_games", list);
}

void addTournamentScreen(Server& server, int tournamentId, std::function<ServerObjectMap(PlayerRecord&)> reply)
{
    server.the<StandingTournaments>().screens.emplace(tournamentId, std::move(reply));
}

void addCourse(Server& server, const LevelCourse& course)
{
    server.the<StandingTournaments>().courses.emplace(course.tournamentId, course);
    addTournamentScreen(server, course.tournamentId, [course](PlayerRecord& player) { return showMap(course, player); });
    server.homeData.add([course](PlayerRecord& player) { return courseAtHome(course, player); });
    server.currentGames.add([course](PlayerRecord& player) { return unfinishedLevel(course, player); });
}

// ---- commands

static ServerObjectMap getTournament(Player& player, const ServerObjectMap& request)
{
    const auto& screens = player.server().the<StandingTournaments>().screens;
    const auto screen = screens.find(request.get<qint32>("tournament_id"));
    PlayerRecord record(player);
    return screen == screens.end() ? refuse("no_tournament") : screen->second(record);
}

static Handler::Answer onCourse(CourseAction action)
{
    return [action](Player& player, const ServerObjectMap& request) {
        const auto& courses = player.server().the<StandingTournaments>().courses;
        const auto found = courses.find(request.get<qint32>("tournament_id"));
        if (found == courses.end()) return refuse("no_tournament");
        const LevelCourse& course = found->second;
        PlayerRecord record(player);
        auto standing = standingOn(course, record);
        const ServerObjectMap reply = action(course, record, standing, request);
        record.save(standing, course.name);
        return reply;
    };
}

static Handler::Answer inLevelGame(CourseAction action)
{
    return onCourse([action](const auto& course, auto& player, CourseStanding& standing, const ServerObjectMap& request) {
        const bool isOpen = standing.game && standing.game->id == request.get<qint32>("id");
        return isOpen ? action(course, player, standing, request) : refuse("game_not_found");
    });
}

static CourseAction helpFor(int CourseTerms::* price)
{
    return [price](const LevelCourse& course, PlayerRecord& player, auto&, const auto&) {
        return player.charge("gem", CourseTerms::of(course).*price) ? accept() : refuse("not enough gem");
    };
}

/** Who tries a lost level again at once doesn't fall back. */
static ServerObjectMap rematchLevel(
    const LevelCourse& course, PlayerRecord& player, CourseStanding& standing, const ServerObjectMap& request)
{
    if (!standing.game && standing.direction >= 0) return refuse("no_level_lost");
    standing.direction = 0;
    return enterLevel(course, player, standing, request);
}

void installLevels(Server& server)
{
    server.handler("Tournament")
        .on("GetTournament", getTournament)
        .on("PlayTournamentLevel", onCourse(enterLevel))
        .on("RematchTournamentLevel", onCourse(rematchLevel))
        .on("RoundPlayedTournament", inLevelGame(playInLevel))
        .on("ExtraRollTournament", inLevelGame(helpFor(&CourseTerms::extraRollPrice)))
        .on("RestartRoundTournament", inLevelGame(helpFor(&CourseTerms::restartRoundPrice)));
}
