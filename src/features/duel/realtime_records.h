#pragma once

#include "data/user_profile_data.h"
#include "match/piggy_outcome.h"

/** A rival has been found. */
struct RealtimeMatchFound {
    UserProfileData rival;
    bool isFirst = false; ///< the player begins
    bool isFree = false;
    std::vector<int> currencyRuleIndexes; ///< the cells that earn points of the battle pass

    template <class Fields> void fields(Fields& field)
    {
        field(required("rival"), rival);
        field(required("isFirst"), isFirst);
        field("is_free", isFree);
        field("currency_rule_indexes", currencyRuleIndexes);
    }
};

/** A turn of either side, as the server accounts for it. */
struct RealtimePlayRoundResponse {
    bool wasLastRound = false;
    int roundNumber = 0; ///< of the turn that begins now
    int ruleIndex = -1;
    int score = 0;
    QString roll; ///< empty when the turn was missed
    qint64 turnTime = 0; ///< from when the next turn's time runs, by the server's clock
    int missedRoundCount = 0; ///< the player's
    int rivalMissedRoundCount = 0;
    std::vector<int> bubblePopResult;

    template <class Fields> void fields(Fields& field)
    {
        field(required("was_last_round"), wasLastRound);
        field("round_number", roundNumber);
        field(required("rule_index"), ruleIndex);
        field(required("score"), score);
        field(required("roll"), roll);
        field(required("turn_time"), turnTime);
        field(required("missed_round_count"), missedRoundCount);
        field(required("rival_missed_round_count"), rivalMissedRoundCount);
        field("bubble_pop_result", bubblePopResult);
    }
};

struct RealtimeGameResult {
    ServerObjectArray rewards;
    PiggyCurrent piggyRewards; ///< its sum is that before the duel
    QString result; ///< "win", "lose", "draw" or "gaveUp"
    int score = 0;
    int rivalScore = 0;
    QString playerState, rivalState; ///< "gaveUp" of one who did
    bool showAd = false; ///< before the result of a free duel
    bool revenge = false; ///< the rival can be asked for another duel

    template <class Fields> void fields(Fields& field)
    {
        field("rewards", rewards);
        field("piggyRewards", piggyRewards);
        field(required("result"), result);
        field(required("score"), score);
        field(required("rivalScore"), rivalScore);
        field("playerState", playerState);
        field("rivalState", rivalState);
        field("show_ad", showAd);
        field("revenge", revenge);
    }
};
