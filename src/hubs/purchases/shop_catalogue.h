#pragma once

#include "wire/shop_item.h"

#include <QDateTime>

class ServerVariables;

/** A bundle that is on offer for a time. */
struct shopBundleClass {
    int id = -1;
    int prefabId = -1; ///< how it looks
    QString sku;
    qint64 startTime = 0; ///< in Unix milliseconds
    int duration = 0; ///< seconds
    int price = 0;
    int discount = 0;
    int priority = 0;
    QString meta; ///< JSON that says how it is presented; empty when an earlier one holds
    std::optional<QString> label;
    QString slug;
    ServerObjectMap rewards; ///< see `ResourceManager::newChanges`

    QDateTime endTime() const;
    bool isStarterPack(const ServerVariables& variables) const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("prefab_id", prefabId);
        field("sku", sku);
        field(required("start_time"), startTime);
        field(required("duration"), duration);
        field("price", price);
        field("discount", discount);
        field("priority", priority);
        field("meta", meta);
        field("label", label);
        field("slug", slug);
        field("rewards", rewards);
    }
};

/** All that the shop may ever show. Which bundles are on offer now is told elsewhere. */
struct ShopCatalogue {
    std::vector<shopItemClass> items;
    std::vector<shopBundleClass> bundles;

    template <class Fields> void fields(Fields& field)
    {
        field(required("shop"), goodOnes(items));
        field(required("allShopBundles"), goodOnes(bundles));
    }
};
