#pragma once

#include "battle_pass_data.h"
#include "engine/component.h"

/** Collects what the pass holds for the player, and sees a season out. It outlives the views, so no claim ends with one. */
class BattlePassClaims : public Component {
    Q_OBJECT

public:
    explicit BattlePassClaims(Game& game);

    /** A tap on an item: an open one is claimed, a locked chest tells its odds. */
    void tapItem(int tierIndex, bool premium);

    /** What a reply tells of them, if it does, is shown when the player is free. */
    void keepLeftOutPrizes(const ServerObjectMap& reply);
    Routine showLeftOutPrizes();
    Routine claimLeftOutPrizes(LeftOutPrizes prizes);

private:
    Routine claimTier(int tierIndex, bool premium);
    Routine endSeason();
    ConditionWait untilFreeAtHome();

    std::optional<LeftOutPrizes> m_leftOut;
    Routine m_ending;
};
