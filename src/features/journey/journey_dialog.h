#pragma once

#include "journey_manager.h"
#include "journey_progress_slider.h"
#include "rewards/dialog_show_reward.h"

/** A tier that the server has just paid. */
struct ClaimedJourneyTier {
    JourneyTier tier;
    RewardContent rewards;
};

/**
 * The whole journey as a climb through the sea. It presents the tiers that were just claimed, one after another; to a
 * player who is being onboarded it shows their tournaments instead.
 *
 * Heights count in rocks, see `JourneyProgressSlider`. The view takes `moveTime` to glide to each new one.
 */
class JourneyDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList rocks MEMBER m_rocks NOTIFY filled) ///< from the seabed up; see JourneyView.sample.qml
    Q_PROPERTY(QList<double> lines READ lines NOTIFY filled)
    Q_PROPERTY(int moveTime MEMBER m_moveTime NOTIFY moveTimeChanged) ///< milliseconds
    Q_PROPERTY(double focus MEMBER m_focus NOTIFY changed) ///< the height that is looked at
    Q_PROPERTY(double progress MEMBER m_progress NOTIFY changed) ///< up to which the gauge is filled
    Q_PROPERTY(double submarine MEMBER m_submarine NOTIFY changed)
    Q_PROPERTY(int level MEMBER m_level NOTIFY changed) ///< that the submarine shows
    Q_PROPERTY(QList<bool> gained MEMBER m_gained NOTIFY changed) ///< by rock: its bubbles have burst
    Q_PROPERTY(QList<bool> veiled MEMBER m_veiled NOTIFY changed) ///< by rock: the tour has yet to show its feature
    Q_PROPERTY(bool away MEMBER m_away NOTIFY changed) ///< a feature flies into the menu behind it

public:
    JourneyDialog();

    void initDialog(int journeyLevel, const std::vector<ClaimedJourneyTier>& claimedTiers);
    QList<double> lines() const { return m_slider.lines(); }

    void dismiss() override;
    Q_INVOKABLE void showInfo();
    Q_INVOKABLE void featureIconAction(int rock);

signals:
    void filled();
    void moveTimeChanged();
    void changed();

private:
    QVariantMap rockOf(const JourneyTier& tier) const;
    std::vector<int> rocksOfTour() const;
    void hide(const std::vector<ClaimedJourneyTier>& claimedTiers);

    Routine levelUpProcess(std::vector<ClaimedJourneyTier> claimedTiers);
    Routine showJourneyGuid(std::vector<int> tournaments, std::vector<ClaimedJourneyTier> claimedTiers);
    Routine move(double& height, double to, double duration);
    Routine riseTo(int level);
    Routine fillSlider(int level);
    Routine showFeatureDialog(JourneyTier tier, bool closeJourney);
    Routine gainRockRewardBubbles(int tierId);

    std::vector<JourneyTier> m_tiers; ///< by rock
    JourneyProgressSlider m_slider;
    Routine m_presentation;
    QVariantList m_rocks;
    QList<bool> m_gained, m_veiled;
    double m_focus = 0, m_progress = 0, m_submarine = 0;
    int m_moveTime = 0;
    int m_level = 1;
    bool m_away = false;
};
