#pragma once

#include "battle_pass_data.h"
#include "kit/base_dialog.h"

#include <QVariantList>

/** What a chest on a locked tier may hold. Any tap closes it. */
class BattlepassChestInfo : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantMap chest MEMBER m_chest NOTIFY filled) ///< "name", "model", and the "lines" of its odds

public:
    BattlepassChestInfo();

    static void show(Game& game, int chestId);

signals:
    void filled();

private:
    QVariantMap m_chest;
};

/** All that was left unclaimed in a season, to be collected at once. */
class BattlePassLeftOutPrizesDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList cards MEMBER m_cards NOTIFY filled) ///< a RewardCard for each resource

public:
    BattlePassLeftOutPrizesDialog();

    static void show(Game& game, const LeftOutPrizes& prizes);

    Q_INVOKABLE void claim();

signals:
    void filled();

private:
    LeftOutPrizes m_prizes;
    QVariantList m_cards;
};

/** What the premium track brings in this season, and its price. */
class BattlePassPremiumOfferDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList cards MEMBER m_cards NOTIFY filled) ///< a RewardCard for each resource
    Q_PROPERTY(int price MEMBER m_price NOTIFY filled) ///< money

public:
    BattlePassPremiumOfferDialog();

    /** Says so instead when no season runs. The source tells analytics who asks. */
    static void show(Game& game, const QString& source);

    Q_INVOKABLE void buy();

signals:
    void filled();

protected:
    void start() override;

private:
    QVariantList m_cards;
    int m_price = 0;
};
