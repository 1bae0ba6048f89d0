#pragma once

#include "kit/studio_dialog.h"
#include "snake_records.h"

/** How a board tournament has ended, and the way to the player's prize. */
class SnakeAndLadderLeaderboard : public StudioDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList rows MEMBER m_rows NOTIFY filled) ///< for `LeaderboardItem`s; `rank` is 0 for who has none
    Q_PROPERTY(bool canEarnReward MEMBER m_canEarnReward NOTIFY filled)

public:
    SnakeAndLadderLeaderboard();
    void initialize(int tournamentId, const std::vector<Snakes::GameUser>& ranking);

    Q_INVOKABLE void getRewards();
    Q_INVOKABLE void onClickAvatar(int userId);

signals:
    void filled();
    void reloads(); ///< the menu opens anew, to fetch the prize

private:
    int m_tournamentId = -1;
    QVariantList m_rows;
    bool m_canEarnReward = false;
};
