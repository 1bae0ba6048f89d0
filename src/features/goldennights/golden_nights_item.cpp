#include "golden_nights_item.h"

#include "data/localization.h"
#include "data/network_time.h"
#include "data/resource_holdings.h"
#include "golden_nights.h"

bool GoldenNightsItem::isFree(Game& game) const
{
    return freeFrom.isValid() && game.the<NetworkTime>().now() >= freeFrom;
}

int GoldenNightsItem::getTableEntrancePriceInGem(Game& game) const
{
    return game.the<GoldenNights>().terms().ticketPrice * (table.entrance - ticket);
}

bool GoldenNightsItem::hasGems(Game& game) const
{
    return game.the<UserResourceManager>().gem->covers(getTableEntrancePriceInGem(game));
}

MessageContent GoldenNightsItem::getNotEnoughTicketMessage(Game& game) const
{
    const auto& texts = game.the<LocalizationManager>();
    const QString text = texts.getValue("no_ticket_play_by_gem") + '\n' + texts.getValue("golden_nights_entrance") + ' '
        + texts.number(getTableEntrancePriceInGem(game)) + " : " + texts.getValue("gem");
    return { .message = text, .buttons = { "no", "yes" }, .title = "sorry", .picture = "ticket_duel" };
}
