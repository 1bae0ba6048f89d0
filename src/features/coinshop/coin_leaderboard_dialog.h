#pragma once

#include "coin_shop_records.h"
#include "kit/base_dialog.h"
#include "leaderboard/ranking_list.h"

/** Who has most coins. The player is always there: without a rank and at the end, if not among those that the server names.
 */
class CoinLeaderboardDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(RankingList* list READ list CONSTANT)
    Q_PROPERTY(bool failed MEMBER m_failed NOTIFY changed)

public:
    CoinLeaderboardDialog();

    static void show(Game& game);

    RankingList* list() const { return m_list; }
    Q_INVOKABLE void retry() { request(); }

signals:
    void changed();

protected:
    void start() override;

private:
    Routine request();
    void fill(const std::vector<VelmoraLeaderboardUser>& users);

    RankingList* m_list = nullptr;
    bool m_failed = false;
};
