#pragma once

#include "journey_manager.h"
#include "kit/dialog_manager.h"

/** The whole journey as a climb through the sea. It presents the tiers that were just claimed, one after another. */
class JourneyDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList rocks MEMBER m_rocks NOTIFY filled) ///< from the seabed up: level, cards, feature, picture
    Q_PROPERTY(int level MEMBER m_level NOTIFY changed) ///< where the submarine is, or heads for
    Q_PROPERTY(int gainedLevel MEMBER m_gainedLevel NOTIFY changed) ///< up to which the bubbles have burst
    Q_PROPERTY(bool away MEMBER m_away NOTIFY changed) ///< a feature flies into the menu behind it

public:
    JourneyDialog();

    void initDialog(int journeyLevel, const std::vector<JourneyTier>& claimedTiers);
    Q_INVOKABLE void showInfo();

signals:
    void filled();
    void changed();

protected:
    void start() override;

private:
    Routine levelUpProcess();
    Routine riseTo(int level);
    Routine showFeature(JourneyFeature feature);

    std::vector<JourneyTier> m_claimedTiers;
    QVariantList m_rocks;
    int m_level = 1, m_gainedLevel = 0;
    bool m_away = false;
};
