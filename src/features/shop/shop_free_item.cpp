#include "shop_free_item.h"

#include "ads/ads.h"
#include "data/local_notifications.h"
#include "data/localization.h"
#include "data/network_time.h"
#include "data/server_variables.h"
#include "kit/dialog_message.h"
#include "kit/menu_indicators_manager.h"
#include "kit/toast.h"
#include "link/analytics.h"
#include "link/command.h"
#include "rewards/dialog_show_reward.h"

namespace {

int freeAmount(Game& game, bool tickets)
{
    return game.the<ServerVariables>().getValue(tickets ? "shop_free_ticket_amount" : "shop_free_item_amount", 5);
}

int freeInterval(Game& game, bool tickets)
{
    return game.the<ServerVariables>().getValue(tickets ? "shop_free_ticket_seconds" : "shop_free_item_seconds", 86400);
}

qint64& lastCollected(Game& game, bool tickets)
{
    auto& times = game.the<FreeItemTimes>();
    return tickets ? times.tickets : times.gems;
}

/** When it can be collected again. */
QDateTime nextOf(Game& game, bool tickets)
{
    return QDateTime::fromSecsSinceEpoch(lastCollected(game, tickets) + freeInterval(game, tickets), Qt::UTC);
}

bool isAvailable(Game& game, bool tickets)
{
    return freeAmount(game, tickets) > 0 && game.the<NetworkTime>().now() >= nextOf(game, tickets);
}

template <bool tickets> struct FreeItemCollected {
    qint64 at = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required(tickets ? "free_ticket_last_collected" : "free_item_last_collected"), at);
    }
};

template <bool tickets> void bookFreeItem(Game& game, const FreeItemCollected<tickets>& collected, const ServerObjectMap&)
{
    lastCollected(game, tickets) = collected.at / 1000;
    const RewardData gift { tickets ? RewardType::ticket : RewardType::gem, freeAmount(game, tickets) };
    DialogShowReward::show(game,
        { .rewards = toChanges(game, { gift }),
            .source = ResourceSource::Gift,
            .sourceId = "ShopFreeItem",
            .before = RewardContent::Collected });
    game.the<LocalNotificationManager>().setLocalNotification(
        LocalNotificationType::FreeShopItem, freeInterval(game, tickets));
    if (tickets)
        game.the<Analytics>().sourceEvent(Currency::Ticket, gift.amount, ResourceSource::Shop, "FreeShop_Ticket");
    else
        game.the<Analytics>().desingEvent("Shop:FreeItem:Available:Collected");
}

template <bool tickets>
const Command<FreeItemCollected<tickets>> collectFreeItem {
    {
        .handler = "PlayerData",
        .name = tickets ? "CollectFreeTicketItem" : "CollectFreeItem",
        .test = ErrorTest::ErrorPresent,
        .otherwise = Unexpected::Tell,
        .wait = Wait::Indicator,
        .pays = true,
    },
    bookFreeItem<tickets>,
};

}

int ShopFreeItem::amount() const
{
    return std::max(0, freeAmount(game(), m_tickets));
}

bool ShopFreeItem::needsAd() const
{
    return !m_tickets && the<ServerVariables>().getValue("shop_free_item_ad", 1) == 1;
}

/** The text that says so, by which the server says it, too. */
QString ShopFreeItem::alreadyCollected() const
{
    return m_tickets ? "free_ticket_item_already_collected" : "free_item_already_collected";
}

/** The page is made later, or never. */
void ShopFreeItem::countAvailable(Game& game)
{
    const int count = isAvailable(game, false) + isAvailable(game, true);
    game.the<MenuIndicatorsManager>().addIndicateValue(MenuIndicatorsManager::Shop, count);
}

void ShopFreeItem::update(double)
{
    const QDateTime next = nextOf(game(), m_tickets);
    const bool available = isAvailable(game(), m_tickets);
    if (next == m_next && available == m_available) return;

    if (available && !m_available) {
        if (m_next.isValid()) // or it was counted as the menu opened
            the<MenuIndicatorsManager>().addIndicateValue(MenuIndicatorsManager::Shop, 1);
        if (needsAd()) the<Ads>().preloadShopFreeItemAd();
    }
    m_next = next;
    m_available = available;
    emit changed();
}

void ShopFreeItem::itemClicked()
{
    if (m_collecting.running()) return;
    if (!m_tickets)
        the<Analytics>().desingEvent(m_available ? "Shop:FreeItem:Available:Clicked" : "Shop:FreeItem:Collected:Clicked");
    if (m_available)
        m_collecting = collect();
    else
        the<Toast>().show(alreadyCollected());
}

Routine ShopFreeItem::collect()
{
    if (needsAd() && !co_await the<Ads>().showRewardedForShopFreeItem()) co_return;
    RequestEnd end;
    if (m_tickets)
        end = co_await ask(game(), collectFreeItem<true>);
    else
        end = co_await ask(game(), collectFreeItem<false>);
    const qint64 now = the<NetworkTime>().now().toSecsSinceEpoch();
    if (!end.refused()) m_lostAt = end.lost() ? std::optional(now) : std::nullopt;
    if (end.refused())
        DialogMessage::show(game(), { .message = the<LocalizationManager>().refusalKey(end.error), .title = "error" });
    if (end.error == alreadyCollected()) lastCollected(game(), m_tickets) = m_lostAt.value_or(now); // else on another device
}
