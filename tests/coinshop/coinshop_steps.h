#pragma once

#include "server/hubs/studio/studio_identity.h"
#include "studio/velmora_id_handler.h"
#include "support/walk.h"

inline void openCoinShop(Walk& walk)
{
    walk.tap("shop");
    walk.tap("coin_shop");
}

/** With all that an order needs. */
inline void beginAnOrder(Walk& walk)
{
    walk.start();
    walk.record().save(StudioIdentity { "09120000001", "Vera Veteran", "1234567891" });
    walk.the<UserVelmoraIdManager>().setPhone("09120000001");
    walk.the<VelmoraIdHandler>().getUserAccount();
    walk.the<VelmoraIdHandler>().addAddress({ 0, "Vera Veteran", "6 Lucky Lane", "1234512345", "09120000001" });
    walk.give("velmoraCoin", 500);
    openCoinShop(walk);
    walk.tap("good_key_ring > buy");
    walk.see("change_address");
}
