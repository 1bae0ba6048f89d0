#pragma once

#include "server/core/events.h"

class Server;

/** What the ranks from `position` to `endPosition` win. */
struct SeriesPrize {
    int position = 0;
    std::optional<int> endPosition; ///< -1: all further ranks
    std::optional<int> groupRank; ///< of a clan; the positions are then those of its members
    ServerReward reward;

    template <class Fields> void fields(Fields& field)
    {
        field(required("position"), position);
        field("end_position", endPosition);
        field("group_rank", groupRank);
        reward.fields(field);
    }
};

/** A tournament that comes again in every round: a row of schedule.json. Times are minutes. */
struct TournamentSeries {
    int number = 0; ///< from 1 to 99, for good: it is part of the ids
    GameKind kind = GameKind::Ladder;
    QString identifier;
    int gameDataId = -1;
    QString gameIdentifier; ///< tells analytics where a prize comes from
    int firstStart = 0; ///< after the server's very first start; below 0 for one that has begun by then
    int announced = 0, lingers = 0; ///< before its start and after its end
    std::optional<int> length; ///< none: until the next one is announced
    int entrance = 0; ///< tickets
    int freeEntrance = 0; ///< between two free games; 0: none is free, but among clans all are
    int minLevel = 1;
    std::optional<int> newUsersUpTo; ///< only for those whom the new-user onboarding leads, up to this level
    int displayOrder = 1;
    bool promoted = false;
    bool sums = false; ///< all games of a player count, not only the best
    QString prizeSize;
    int rivalScore = 0; ///< what the best scripted player may reach by the end
    std::vector<SeriesPrize> prizes;

    bool isForClans() const { return gameIdentifier.contains("Clan"); }
    ServerRewards prizesOf(int rank, std::optional<int> groupRank = {}) const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("number"), number);
        field(required("kind"), kind);
        field(required("identifier"), identifier);
        field(required("game_data_id"), gameDataId);
        field(required("game_identifier"), gameIdentifier);
        field(required("first_start"), firstStart);
        field(required("announced"), announced);
        field("length", length);
        field(required("lingers"), lingers);
        field(required("entrance"), entrance);
        field("free_entrance", freeEntrance);
        field("min_level", minLevel);
        field("new_users_up_to", newUsersUpTo);
        field("display_order", displayOrder);
        field("promoted", promoted);
        field("sums", sums);
        field(required("prize_size"), prizeSize);
        field(required("rival_score"), rivalScore);
        field(required("prizes"), prizes);
    }
};

/** One round of a series. Times are Unix milliseconds. */
struct ServerTournament {
    int id;
    const TournamentSeries* series;
    qint64 active, start, finish, deactive;
    qint64 nextStart = 0; ///< of its series

    bool isRunning(qint64 now) const { return now >= start && now < finish; }
    bool isVisible(qint64 now) const { return now >= active && now < deactive; }
};

/** A tournament is about to be listed: a feature may add to its "leaderboard", as the league does its boosters. */
struct LeaderboardListing {
    int player;
    ServerTournament tournament;
    ServerObjectMap leaderboard;
    int boardTokens = 0; ///< that a win in it earns
};

/** A tournament in which people have scored is over, and its ranks have got their prizes. */
struct TournamentEnded {
    ServerTournament tournament;
};

/**
 * Which tournaments there are when. All follows from schedule.json and the moment of the server's first start.
 *
 * They come round in a period that fits neither into days nor into weeks. So whoever always plays at the same hour, or on
 * the same day, meets others each time; an hour a day meets all of them within a week.
 */
class TournamentSchedule {
public:
    static constexpr qint64 period = 29 * 3600'000;

    explicit TournamentSchedule(Server& server)
        : m_server(server)
    {
    }

    /** Those that players are told of: all that are visible, or will be within a period. The earlier round comes first. */
    std::vector<ServerTournament> listed() const;
    std::vector<ServerTournament> listed(GameKind kind) const;
    std::optional<ServerTournament> visible(GameKind kind) const; ///< the first: there is one league at a time
    std::optional<ServerTournament> find(int id) const; ///< in whatever phase
    /** A share of "UserData": the price of this kind, which the game looks up as a server variable. */
    ServerObjectMap entranceAs(const char* variable, GameKind kind) const;

    void begin(); ///< at every start

private:
    Server& m_server;
};
