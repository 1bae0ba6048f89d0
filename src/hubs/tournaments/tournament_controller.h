#pragma once

#include "data/game_data.h"
#include "leaderboard_data.h"
#include "tournament_data.h"

class Game;

/** One element of "new_tournaments". */
struct TournamentListing {
    TournamentData tournament;
    std::optional<LeaderboardData> leaderboard;
    qint64 nextStartTime = -1; ///< of the next one of its series; -1: there is none

    template <class Fields> void fields(Fields& field)
    {
        field(required("tournament"), tournament);
        field("leaderboard", leaderboard);
        field("last_free_play", tournament.lastFreePlay);
        field("next_start_time", nextStartTime);
    }
};

/** One tournament, as it stands at this moment for this player. Don't keep it: keep its id and look it up. */
class TournamentController {
public:
    TournamentController(Game& game, TournamentListing listing);

    const TournamentData& data() const { return m_listing.tournament; }
    const std::optional<LeaderboardData>& leaderboard() const { return m_listing.leaderboard; }
    bool hasLeaderboard() const { return leaderboard().has_value(); }
    void updateActiveBoosterId(int id);

    // ---- its game

    GameData gameData() const; ///< of the type None when the catalogue lacks it
    GameType gameType() const { return gameData().gameType; }
    QString title() const { return gameData().identifier; } ///< the key of a text
    bool isClanTournament() const { return title().contains("Clan"); }
    QString analyticsEventName() const;
    QString assetKey() const; ///< of its artwork, for a ContentItem; empty when the server's name is none for a key

    // ---- its place among the others

    bool isPromotion() const { return data().promotion == 1; }
    bool isHottest() const { return data().displayOrder <= 0; }
    int hottestOrder() const { return std::min(data().displayOrder, 1); }
    /** Sorts the best prizes first, then what ends soonest, then the lowest level. */
    std::tuple<qint64, qint64, qint64, int> prizeOrder() const;

    // ---- time, in whole seconds

    bool isRunning() const { return data().state == TournamentState::Started; }
    bool isInActiveStates() const; ///< about to start, running or just over
    bool availableInNearFuture() const;
    bool hasNextTournament() const { return m_listing.nextStartTime != -1; }
    qint64 secondsLeftToStart() const { return secondsTo(data().startTime); }
    qint64 secondsLeftToFinish() const { return secondsTo(data().finishTime); }
    qint64 secondsLeftToNextStart() const { return secondsTo(m_listing.nextStartTime); }
    qint64 secondsAfterFinish() const { return -secondsLeftToFinish(); }
    qint64 timeLeftToNextMilestone() const; ///< once it is over, the time since

    // ---- entering; `TournamentGames` knows what that costs

    bool userLevelReached() const;
    void setLastFreePlayed(qint64 time) { m_listing.tournament.lastFreePlay = time; }
    bool hasUnfinishedGame() const; ///< as the last list of games says

private:
    friend class TournamentsManager;

    /** Moves on to the phase of that moment. True when that is to be told. */
    bool advance(qint64 now);
    qint64 secondsTo(qint64 moment) const;

    Game& m_game;
    TournamentListing m_listing;
    std::optional<qint64> m_deletedAt; ///< until it has been told
};
