#pragma once

#include "levels/level_map.h"
#include "rewards/dialog_show_reward.h"

/** The scene of the prize road. Places on it are counted in levels: 0 is the start. */
class PrizeRoadManager : public LevelMap {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList steps MEMBER m_steps NOTIFY laidOut) ///< level, score, checkpoint, season, and a RewardCard
    Q_PROPERTY(QVariantList seasons MEMBER m_seasons NOTIFY laidOut) ///< from, to
    Q_PROPERTY(double position MEMBER m_position NOTIFY moved) ///< the player's
    Q_PROPERTY(double highest MEMBER m_highest NOTIFY moved) ///< the road is golden up to there
    Q_PROPERTY(int gained MEMBER m_gained NOTIFY gainedChanged) ///< how many prizes are the player's
    Q_PROPERTY(bool steering MEMBER m_steering NOTIFY steeringChanged) ///< the road doesn't follow the finger now

public:
    explicit PrizeRoadManager(QObject* parent = nullptr);

signals:
    void laidOut();
    void moved();
    void gainedChanged();
    void steeringChanged();
    void looksAt(double place); ///< which belongs into the middle of the screen

protected:
    void init(const userTournamentDataClass& status, const ServerObjectMap& reply) override;

private:
    void layOut();
    RewardContent prizeOf(int level, const ServerObjectMap& reply) const;
    Routine introduce();
    Routine moveTo(int level);
    Routine advance(int level, RewardContent prize);
    void steer(bool steering);

    QVariantList m_steps, m_seasons;
    double m_position = 0, m_highest = 0;
    int m_gained = 0;
    bool m_steering = false;
};
