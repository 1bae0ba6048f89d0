#pragma once

#include "data/clan_data.h"
#include "leaderboard/leaderboard_screen.h"

/** The ranking of the clans, and below it the way into a game. */
class ClanTournamentResult : public LeaderboardScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(ClanTournamentResult::Offer offer READ offer NOTIFY changed)
    Q_PROPERTY(bool hasReward MEMBER m_hasReward NOTIFY changed) ///< a prize waits, in whatever phase

public:
    enum Offer { Nothing, NotYetStarted, NoClan, Play, Continue, Prize, Over };
    Q_ENUM(Offer)

    ClanTournamentResult();

    Offer offer() const;

    Q_INVOKABLE void onClick();
    Q_INVOKABLE void onClickedClan(int clanId);
    Q_INVOKABLE void onGetRewardClicked() { goRewards(); }
    void onClickInfo() override;

private:
    void start() override;
    Routine onShowLeaderboard() override;
    void leaderboardReceived();

    std::vector<ClanData> m_clans;
    bool m_hasReward = false;
    bool m_sawItRunning = false;
};
