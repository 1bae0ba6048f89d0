/*
 * Keeps the player's balance and orders and signals their changes. The balance follows both the
 * coin holder and the replies booked through `setBalance`; a newly initialized UserData drops the
 * orders and marks them unknown.
 */
#include "user_velmora_shop_manager.h"

#include "data/server_variables.h"
#include "data/user_data.h"
#include "studio/velmora_coins.h"

UserVelmoraShopManager::UserVelmoraShopManager(Game& game)
    : Component(game)
{
    connect(
        the<VelmoraCoins>().holder, &NumericUserResource::amountChanged, this, [this](int, int now) { setBalance(now); });
    connect(&the<UserData>(), &UserData::initialized, this, [this] { // it may be another player
        m_purchases.clear();
        m_areKnown = false;
        emit purchaseUpdated();
    });
}

bool UserVelmoraShopManager::velmoraShopEnabled() const
{
    return the<ServerVariables>().getValue("velmora_shop_enable", 0) > 0;
}

void UserVelmoraShopManager::setBalance(qint64 balance)
{
    m_balance = balance;
    emit balanceChanged();
}

void UserVelmoraShopManager::setPurchases(const std::vector<VelmoraUserPurchaseData>& purchases)
{
    m_purchases = purchases;
    m_areKnown = true;
    emit purchaseUpdated();
}

// Doesn't mark the orders as known: one added before the list has come leaves `orderCount` at -1.
void UserVelmoraShopManager::addPurchase(const VelmoraUserPurchaseData& purchase)
{
    m_purchases.push_back(purchase);
    emit purchaseUpdated();
}
