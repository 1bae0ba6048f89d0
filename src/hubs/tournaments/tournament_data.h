#pragma once

#include "wire/fields.h"
#include "wire/names.h"

#include <limits>

/** The numbers are the order of the tournaments page. */
enum class TournamentState { Started = 1, Finished, Activated, Deleted, Created };
enum class TournamentMode { newUser = 1, normal, timely, none };
enum class TournamentRankingType { MaxScore, SumScore };
enum class TournamentPrizeSize { Small, Medium, Grand, UltraGrand };
enum class NewUserTournamentType { Gold, Silver, Bronze, none };

const EnumNames<TournamentRankingType>& wireNames(TournamentRankingType);
const EnumNames<TournamentPrizeSize>& wireNames(TournamentPrizeSize);

/** One tournament as the server announces it. Times are Unix milliseconds; its controller knows what they mean now. */
struct TournamentData {
    int id = -1;
    QString identifier; ///< names its artwork
    QString pack; ///< or this does, for a tournament that the game makes up itself
    int leaderboardId = -1;
    int gameDataId = -1;
    qint64 activeTime = 0; ///< it is announced
    qint64 startTime = 0;
    qint64 finishTime = 0;
    qint64 deactiveTime = 0; ///< it disappears
    int minLevel = 0;
    int maxLevel = std::numeric_limits<int>::max();
    int modeId = 0;
    QString mode;
    QString label; ///< the key of a text, or empty
    int displayOrder = 0; ///< 0 or less: one of the hottest
    TournamentState state = TournamentState::Created;
    qint64 lastFreePlay = 0;
    int entrancePrice = 0; ///< tickets; but what counts is the `Entrance`
    int freeEntranceTime = 0; ///< seconds between two free games; this counts only for levels
    int promotion = 0;
    int goldenTicketEntrance = 0;
    int snakeAndLadderTokenAmount = 0;
    bool isBattlePassExclusive = false;
    TournamentRankingType rankingType = TournamentRankingType::MaxScore;
    TournamentPrizeSize prizeSize = TournamentPrizeSize::Small;

    bool hasGoldenTicket() const { return goldenTicketEntrance > 0; } ///< it takes one; some games take any
    TournamentMode tournamentMode() const;
    NewUserTournamentType newUserTournamentType() const;
    TournamentState calculateState(qint64 now) const;
    /** From what the home data say of the prize road or the dice world. Nothing when that can't be read. */
    static std::optional<TournamentData> createOldSystemTournament(const ServerObjectMap& told);

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("identifier"), identifier);
        field(required("game_data_id"), gameDataId);
        field("leaderboard_id", leaderboardId);
        field(required("active_time"), activeTime);
        field(required("start_time"), startTime);
        field(required("finish_time"), finishTime);
        field(required("deactive_time"), deactiveTime);
        field(required("min_level"), minLevel);
        field(required("display_order"), displayOrder);
        field(required("entrance_ticket"), entrancePrice);
        field(required("free_entrance"), freeEntranceTime);
        field(required("snl_tokens"), snakeAndLadderTokenAmount);
        field(required("golden_ticket_entrance"), goldenTicketEntrance);
        field("max_level", maxLevel);
        field(required("mode_id"), modeId);
        field("mode", mode);
        field("label", label);
        field(required("promotion"), promotion);
        field(required("is_battle_pass_exclusive"), isBattlePassExclusive);
        field(required("ranking_type"), rankingType);
        field(required("prize_size"), prizeSize);
    }
};
