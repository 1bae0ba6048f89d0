#pragma once

#include "kit/dialog_manager.h"
#include "kit/record_list.h"

#include <QDateTime>

struct RaceEventPlayerData;

/**
 * The race's screen: its prizes, and a lane for each racer, whose airplane flies on from where it was seen last.
 *
 * Leaving claims the prize that waits. Once the race is over, it at least tells the server that the result was seen.
 */
class RaceEventDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool loading MEMBER m_loading NOTIFY changed)
    Q_PROPERTY(int winScore MEMBER m_winScore NOTIFY changed)
    Q_PROPERTY(QVariantList prizes MEMBER m_prizes NOTIFY changed) ///< RewardCards, from the first place on
    Q_PROPERTY(QDateTime endTime MEMBER m_endTime NOTIFY changed)
    Q_PROPERTY(bool over MEMBER m_over NOTIFY changed)
    Q_PROPERTY(bool prizeWaits MEMBER m_prizeWaits NOTIFY changed)
    Q_PROPERTY(bool canClaim MEMBER m_canClaim NOTIFY changed) ///< the player's airplane has just been seen to arrive
    Q_PROPERTY(RecordList* airplanes READ airplanes CONSTANT) ///< of each: card, userId, from, score, and medal or 0
    Q_PROPERTY(double flightTime READ flightTime CONSTANT) ///< seconds

public:
    RaceEventDialog();

    RecordList* airplanes() { return &m_airplanes; }
    static double flightTime() { return 1.6; }

    void dismiss() override;
    Q_INVOKABLE void onRewardButtonClick() { claimReward(); }
    Q_INVOKABLE void showProfile(int userId);

signals:
    void changed();

protected:
    void start() override;
    void update(double delta) override;

private:
    Routine load();
    void init();
    QVariantMap airplaneOf(const RaceEventPlayerData& racer, size_t lane);
    Routine showClaimButtonOnArrival();
    bool claimsOnLeaving() const;
    Routine claimReward();

    bool m_loading = true;
    int m_winScore = 0;
    QVariantList m_prizes;
    QDateTime m_endTime;
    bool m_over = false;
    bool m_prizeWaits = false;
    bool m_canClaim = false;
    RecordList m_airplanes;
};
