#pragma once

#include "coin_shop_records.h"

/** The player's orders, and the coins as the shop counts them: by what server or holder has said last. */
class UserVelmoraShopManager : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(CoinShop)
    QML_SINGLETON
    Q_PROPERTY(qint64 balance MEMBER m_balance NOTIFY balanceChanged)
    Q_PROPERTY(int orderCount READ orderCount NOTIFY purchaseUpdated)

public:
    explicit UserVelmoraShopManager(Game& game);
    static UserVelmoraShopManager* create(QQmlEngine* engine, QJSEngine*)
    {
        return singleFor<UserVelmoraShopManager>(engine);
    }

    Q_INVOKABLE bool velmoraShopEnabled() const;
    void setBalance(qint64 balance);

    const std::vector<VelmoraUserPurchaseData>& purchases() const { return m_purchases; }
    int orderCount() const { return m_areKnown ? int(m_purchases.size()) : -1; } ///< -1 until the server has listed them
    void setPurchases(const std::vector<VelmoraUserPurchaseData>& purchases);
    void addPurchase(const VelmoraUserPurchaseData& purchase);

signals:
    void balanceChanged();
    void purchaseUpdated();
    void purchaseEnded(); ///< well or not: the stocks are no longer what the page shows
    void wanted(); ///< somebody leads the player to the shop's page

private:
    qint64 m_balance = 0;
    std::vector<VelmoraUserPurchaseData> m_purchases;
    bool m_areKnown = false;
};
