#include "tournament_data.h"

const EnumNames<TournamentRankingType>& wireNames(TournamentRankingType)
{
    using enum TournamentRankingType;
    static const EnumNames<TournamentRankingType> names { { "max", MaxScore }, { "sum", SumScore } };
    return names;
}

const EnumNames<TournamentPrizeSize>& wireNames(TournamentPrizeSize)
{
    using enum TournamentPrizeSize;
    static const EnumNames<TournamentPrizeSize> names {
        { "small", Small },
        { "medium", Medium },
        { "grand", Grand },
        { "ultra_grand", UltraGrand },
    };
    return names;
}

TournamentMode TournamentData::tournamentMode() const
{
    for (const auto& [name, value] : enumNames<TournamentMode>())
        if (mode.compare(name, Qt::CaseInsensitive) == 0) return value;
    return TournamentMode::none;
}

NewUserTournamentType TournamentData::newUserTournamentType() const
{
    if (identifier.contains("gold")) return NewUserTournamentType::Gold;
    if (identifier.contains("silver")) return NewUserTournamentType::Silver;
    return identifier.contains("bronze") ? NewUserTournamentType::Bronze : NewUserTournamentType::none;
}

TournamentState TournamentData::calculateState(qint64 now) const
{
    if (now < activeTime) return TournamentState::Created;
    if (now < startTime) return TournamentState::Activated;
    if (now < finishTime) return TournamentState::Started;
    return now < deactiveTime ? TournamentState::Finished : TournamentState::Deleted;
}

std::optional<TournamentData> TournamentData::createOldSystemTournament(const ServerObjectMap& told)
{
    TournamentData data;
    data.displayOrder = 4;
    FieldReader field(told);
    field(required("end"), data.finishTime);
    field("min_level", data.minLevel);
    field("last_played", data.lastFreePlay);
    return field.finish() ? std::optional(data) : std::nullopt;
}
