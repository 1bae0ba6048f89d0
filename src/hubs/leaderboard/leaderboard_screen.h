#pragma once

#include "kit/base_dialog.h"
#include "leaderboard_type.h"
#include "ranking_list.h"
#include "tournaments/entrance.h"
#include "tournaments/tournaments_manager.h"

#include <QDateTime>

/**
 * What all pages with a tournament's ranking share; their views are made of a `LeaderboardFrame`.
 *
 * It asks for the ranks when it opens and whenever the tournament's phase changes, and closes when the tournament is gone.
 * It keeps only the tournament's id, as a new list from the server replaces all controllers.
 */
class LeaderboardScreen : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a base")
    Q_PROPERTY(QString title MEMBER m_title CONSTANT) ///< a key
    Q_PROPERTY(QString pack MEMBER m_pack CONSTANT) ///< the key of the tournament's artwork
    Q_PROPERTY(Phase phase READ phase NOTIFY changed)
    Q_PROPERTY(QDateTime phaseEnd MEMBER m_phaseEnd NOTIFY changed)
    Q_PROPERTY(bool waiting READ isWaiting NOTIFY changed)
    Q_PROPERTY(bool hasRangeReward MEMBER m_hasRangeReward NOTIFY changed)
    Q_PROPERTY(bool paysCoins MEMBER m_paysCoins NOTIFY changed) ///< the studio's
    Q_PROPERTY(Entrance entrance READ entrance NOTIFY changed)
    Q_PROPERTY(QVariantList podium MEMBER m_podium NOTIFY changed) ///< see StageAndRewards.qml; only when it is over
    Q_PROPERTY(RankingList* list READ list CONSTANT)
    Q_PROPERTY(bool fake READ isFake CONSTANT) ///< of the simulated tournament: its prize is the only way on

public:
    enum Phase { PreStart, Running, Finished };
    Q_ENUM(Phase)

    using BaseDialog::BaseDialog;

    int tournamentId = -1;

    Phase phase() const { return m_phase; }
    bool isWaiting() const { return m_waiting; }
    const Entrance& entrance() const { return m_entrance; }
    bool prizeWaits() const; ///< the player's, until it is collected here or elsewhere
    RankingList* list() const { return m_list; }
    bool isFake() const { return tournamentId == TournamentsManager::fakeTournamentId; }

    Q_INVOKABLE virtual void onClickInfo() = 0;
    Q_INVOKABLE void onRewardDetailClicked();
    Q_INVOKABLE void onClickedPlayer(int userId);

signals:
    void changed();

protected:
    void start() override;
    void update(double delta) override;

    /** Asks the server and calls `fill`. It is stopped when the next one begins. */
    virtual Routine onShowLeaderboard() = 0;
    void refresh();
    /** Without rows it shows the ranks that win something. With `remembers` the player climbs from the rank last seen. */
    void fill(std::vector<LeaderboardProfileData> rows, LeaderboardType type, bool remembers);
    Routine show(RankingList::Rows rows); ///< instead, for a ranking of others than players

    void goRewards();

    TournamentController* controller() const; ///< null when it is gone
    LeaderboardRewardManager prizes() const;

private:
    QString m_title, m_pack;
    Phase m_phase = Running;
    QDateTime m_phaseEnd;
    bool m_waiting = false;
    bool m_hasRangeReward = false;
    bool m_paysCoins = false;
    Entrance m_entrance;
    QVariantList m_podium;
    RankingList* m_list = nullptr;
    Routine m_asking;
};
