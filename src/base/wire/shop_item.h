#pragma once

#include "fields.h"

/** What the shop sells. The names travel. */
enum class ShopItemType {
    gem,
    chest,
    bundle,
    gift_grab,
    master_chest,
    RealtimeTicket,
    PrizeRoadTicket,
    DiceWorldTicket,
    piggy,
    battle_pass,
    Tournament_Ticket,
};

/** A row of the catalogue "shop", which the server sells by and the game shows. */
struct shopItemClass {
    int id = -1;
    ShopItemType type = ShopItemType::gem;
    QString identifier;
    int amount = 0;
    int price = 0;
    int discount = 0;
    int extraValue = 0;
    QString sku; ///< what the app store calls it
    QString meta;
    QString slug;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("type"), type);
        field("identifier", identifier);
        field("amount", amount);
        field("price", price);
        field("discount", discount);
        field("extra_value", extraValue);
        field("sku", sku);
        field("meta", meta);
        field("slug", slug);
    }
};
