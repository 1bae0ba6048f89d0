#pragma once

#include "leaderboard/base_leaderboard.h"

struct DuelMemory {
    bool showTableDialog = false; ///< the last search found nobody: the leaderboard offers the tables again
    bool hasLostDuel = false; ///< by closing the game, as the login has told
};

/** The leaderboard of a tournament of live duels. Its Play button leads to the tables. */
class HotDuelLeaderboard : public BaseLeaderboard {
    Q_OBJECT

public:
    void onClickPlay() override;
    void onButtonGetRewards() override;
    void close() override;

protected:
    void start() override;
};
