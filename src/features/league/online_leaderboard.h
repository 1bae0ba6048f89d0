#pragma once

#include "leaderboard/leaderboard_screen.h"
#include "leaderboard/premier_league.h"

/** The premier league's screen: its ranking, the choice of a booster, and the entrance to the next online game. */
class OnlineLeaderboard : public LeaderboardScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(OnlineLeaderboard::Offer offer READ offer NOTIFY changed)
    Q_PROPERTY(QString lock READ lock NOTIFY changed) ///< why the player can't take part; empty when they can
    Q_PROPERTY(QVariantList days MEMBER m_days NOTIFY changed) ///< of BoosterCard: the free one of each day
    Q_PROPERTY(int today MEMBER m_today NOTIFY changed)
    Q_PROPERTY(QVariantList cards READ cards NOTIFY changed) ///< of BoosterCard: today's, then its stronger variants
    Q_PROPERTY(int chosen MEMBER m_chosen NOTIFY chosenChanged)
    Q_PROPERTY(bool choosing MEMBER m_choosing NOTIFY choosingChanged) ///< the cards show

public:
    /** What stands below the list. */
    enum Offer { Nothing, NotYetStarted, LevelNeeded, Play, Prize, Over };
    Q_ENUM(Offer)

    OnlineLeaderboard();

    static void showLeaderBoard(Game& game);

    Offer offer() const;
    QString lock() const;
    QVariantList cards() const;

    Q_INVOKABLE void extraBoosterOnClick(int card);
    Q_INVOKABLE void newOnlineGame();
    Q_INVOKABLE void onClickGemPlus();
    Q_INVOKABLE void onBtnGetRewards() { goRewards(); }
    void onClickInfo() override;

signals:
    void chosenChanged();
    void choosingChanged();

protected:
    void start() override;
    void update(double delta) override;
    Routine onShowLeaderboard() override;

private:
    bool hasRanking() const;
    void initBooster();

    QVariantList m_days;
    int m_today = 0;
    std::vector<LeaderboardBoosterData> m_offered;
    int m_chosen = 0;
    bool m_choosing = false;
};
