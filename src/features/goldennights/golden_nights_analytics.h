#pragma once

#include "engine/component.h"

/** What golden nights report. It remembers where the player came from, and which table and which tickets they tapped last.
 */
class GoldenNightsAnalytics : public Component {
    Q_OBJECT

public:
    explicit GoldenNightsAnalytics(Game& game);

    QString analyticsEnterLocation;
    int selectedTable = 0; ///< its id; 0: none yet

    void openedWhileClosed() const;
    void goldenNightAnalyticsEventWithLocation(const QString& state) const;
    /** Of the selected table: "golden_nights:tables:table_2:" and the rest. */
    void tableEvent(const QString& rest, std::optional<double> value = {}) const;
    void goldenNightAnalyticsEventBuyGem(const QString& gemItem) const;

private:
    void ticketEvent(const QString& rest) const;

    QString m_selectedTicketName;
};
