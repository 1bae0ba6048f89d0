#include "tournament_kinds.h"

#include "lookup.h"
#include "server_clock.h"

std::optional<TournamentClass> TournamentKinds::getTournamentData(TournamentType type) const
{
    return elementAt(tournaments, int(type));
}

static QString prefix(TournamentType type)
{
    switch (type) {
    case TournamentType::PrizeRoad:
        return "prize_road_";
    case TournamentType::DiceWorld:
        return "dice_world_";
    default:
        return {};
    }
}

std::optional<userTournamentDataClass> userTournamentDataClass::newFrom(
    const ServerObjectMap& userData, TournamentType type, const TournamentClass& tournament, const ServerClock& clock)
{
    const QString kind = prefix(type);
    userTournamentDataClass data;
    qint64 played = 0;
    FieldReader field(userData);
    field(kind + "level", data.level);
    field(kind + "highest", data.highestLevel);
    field(kind + "dir", data.direction);
    field({ kind + "ticket", true }, data.ticket);
    field({ kind + "played", true }, played);
    if (!field.finish()) return {};

    data.timeToNextTicket = tournament.ticketGeneration - clock.secondsSince(played);
    return data;
}
