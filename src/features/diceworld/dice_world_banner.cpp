/*
 * Reports a click on the banner under a fixed analytics event.
 */
#include "dice_world_banner.h"

#include "link/analytics.h"

void DiceWorldBannerController::reportClick(const TournamentController&)
{
    the<Analytics>().desingEvent("HomeBanners:DiceWorld:Clicked:1");
}
