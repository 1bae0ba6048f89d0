/*
 * Turns the shop's records into the name-value maps that the views read, with an order nesting the
 * map of its good.
 */
#include "coin_shop_records.h"

QVariantMap shownGood(const VelmoraShopItemData& good)
{
    return { { "name", good.name }, { "price", good.price }, { "stock", good.stock }, { "soldOut", good.isSoldOut() },
        { "image", good.imageUrl }, { "description", good.description } };
}

QVariantMap shownAddress(const VelmoraAddressData& address)
{
    return { { "id", address.id }, { "name", address.receiverName }, { "address", address.address },
        { "postalCode", address.postalCode }, { "phone", address.phoneNumber } };
}

QVariantMap shownOrder(const VelmoraUserPurchaseData& order)
{
    // `marks` is an odd number that grows by two with each state: 0 gives 1, 2 gives 5.
    return { { "good", shownGood(order.item) }, { "marks", 2.0 * order.state + 1 }, { "price", order.boughtPrice },
        { "trackingNumber", QString::number(order.trackingNumber) } };
}
