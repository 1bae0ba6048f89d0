#pragma once

#include "kit/base_dialog.h"
#include "leaderboard_reward_manager.h"

/** The prizes that whole ranges of ranks win. Those of single ranks stand in the leaderboard's rows. */
class LeaderboardRewardDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList ranges MEMBER m_ranges CONSTANT) ///< the `title` and the `rewards` of each
    Q_PROPERTY(QString info MEMBER m_info CONSTANT)

public:
    LeaderboardRewardDialog();

    static void show(Game& game, const LeaderboardRewardManager& prizes);

private:
    void initialize(const LeaderboardRewardManager& prizes);

    QVariantList m_ranges;
    QString m_info;
};
