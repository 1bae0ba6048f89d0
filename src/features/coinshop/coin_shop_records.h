/*
 * Holds the records of the coin shop: goods, orders and ranking rows. Each has a `fields` template
 * that hands its members one by one to a visitor under the server's names, so a single listing
 * ties names to members. An order nests a good and an address, and the `shown` functions turn
 * these three into maps for the views.
 */
#pragma once

#include "data/user_profile_data.h"
#include "studio/user_velmora_id_manager.h"

#include <QDateTime>
#include <QVariantMap>

/** A good of the coin shop. */
struct VelmoraShopItemData {
    int id = 0;
    QString name;
    int price = 0;
    int stock = 0;
    QString imageUrl;
    QStringList description;

    // Zero and negative stocks both count as sold out.
    bool isSoldOut() const { return stock <= 0; }

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("name", name);
        field("price", price);
        field("stock", stock);
        field("image", imageUrl);
        field("description", description);
    }
};

/** An order of the player. */
struct VelmoraUserPurchaseData {
    int id = 0;
    qint64 userId = 0;
    qint64 itemId = 0; ///< of the piece in stock, not of the good
    int state = 0; ///< how far the parcel has come, from 0
    int boughtPrice = 0;
    qint64 trackingNumber = 0;
    VelmoraShopItemData item;
    VelmoraAddressData addressData;
    QString createdDate;

    // Parses the text anew at each call; a text that isn't an ISO date gives an invalid QDateTime.
    QDateTime createdTime() const { return QDateTime::fromString(createdDate, Qt::ISODateWithMs); }

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("userId", userId);
        // The name differs from the member's; the id of the good itself is `item.id`.
        field("itemInventoryId", itemId);
        field("state", state);
        field("boughtPrice", boughtPrice);
        field("trackingNumber", trackingNumber);
        field("item", item);
        // The address lies flat among the order's own names and is gathered into `addressData`,
        // without an id.
        field("address", addressData.address);
        field("postalCode", addressData.postalCode);
        field("receiverPhone", addressData.phoneNumber);
        field("receiverName", addressData.receiverName);
        field("createdDate", createdDate);
    }
};

/** A row of the coin ranking. */
struct VelmoraLeaderboardUser {
    int userId = 0;
    qint64 amount = 0;
    UserProfileData profile;

    template <class Fields> void fields(Fields& field)
    {
        field("userId", userId);
        field("amount", amount);
        field(required("profile"), profile);
    }
};

// As the views get them

QVariantMap shownGood(const VelmoraShopItemData& good);
QVariantMap shownAddress(const VelmoraAddressData& address);
QVariantMap shownOrder(const VelmoraUserPurchaseData& order);
