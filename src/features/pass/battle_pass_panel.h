#pragma once

#include "kit/base_dialog.h"
#include "kit/record_list.h"

#include <QDateTime>

/** The season on the whole screen: a row for each tier, with an item of each track, and the lucky wheel after the last. */
class BattlePassPanel : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(RecordList* tierRows READ tierRows CONSTANT) ///< see PassTierRow
    Q_PROPERTY(QDateTime endTime MEMBER m_endTime NOTIFY drawn)
    Q_PROPERTY(bool premium MEMBER m_premium NOTIFY drawn)
    Q_PROPERTY(bool hasWheel MEMBER m_hasWheel NOTIFY drawn)
    Q_PROPERTY(bool canSpin MEMBER m_canSpin NOTIFY drawn)
    Q_PROPERTY(int level MEMBER m_level NOTIFY drawn) ///< the tiers that show as reached
    Q_PROPERTY(int currency MEMBER m_currency NOTIFY drawn) ///< towards the next one …
    Q_PROPERTY(int currencyNeeded MEMBER m_currencyNeeded NOTIFY drawn) ///< … of so much
    Q_PROPERTY(bool finished MEMBER m_finished NOTIFY drawn) ///< there is no next one

public:
    BattlePassPanel();

    /** Nothing happens when no season runs. */
    static void show(Game& game);

    RecordList* tierRows() { return &m_tierRows; }

    /** The view is there: it is shown the way down the list, the tiers that were gained, or where the player stands. */
    Q_INVOKABLE void present();
    Q_INVOKABLE void tapItem(int tier, bool premium);
    Q_INVOKABLE void showLuckyWheel();
    Q_INVOKABLE void showPremiumOffer();
    Q_INVOKABLE void showInfo();

signals:
    void drawn();
    /** The row after the last one is the wheel. */
    void scrolled(int row, double seconds);
    void tierReached();

protected:
    void start() override;

private:
    void drawBattlePass();
    QVariantMap rowOf(int index) const;
    Routine introduce();
    Routine climb(int from);

    RecordList m_tierRows;
    QDateTime m_endTime;
    int m_seasonId = -1;
    int m_level = 0;
    int m_currency = 0;
    int m_currencyNeeded = 0;
    bool m_premium = false;
    bool m_hasWheel = false;
    bool m_canSpin = false;
    bool m_finished = false;
    std::optional<int> m_climbed; ///< the level that shows while the gained tiers open, one by one
    bool m_barFull = false; ///< just before one of them does
};
