#include "golden_nights_analytics.h"

#include "data/resource_holdings.h"
#include "link/analytics.h"
#include "purchases/shop.h"

GoldenNightsAnalytics::GoldenNightsAnalytics(Game& game)
    : Component(game)
{
    connect(&the<Shop>(), &Shop::itemChosen, this, [this](const shopItemClass& item) {
        if (item.type != ShopItemType::RealtimeTicket) return;
        m_selectedTicketName = item.identifier;
        if (selectedTable > 0 && !the<UserResourceManager>().gem->covers(item.price)) tableEvent("no_enough_gem:shop");
    });
    connect(&the<Shop>(), &Shop::purchaseSuccess, this, [this](const Purchase& purchase) {
        if (purchase.type != ShopItemType::RealtimeTicket) return;
        if (selectedTable > 0)
            tableEvent("no_enough_ticket:shop:success");
        else
            ticketEvent("enough_gem");
    });
}

void GoldenNightsAnalytics::openedWhileClosed() const
{
    the<Analytics>().desingEvent("golden_nights:" + analyticsEnterLocation + ":disabled");
}

void GoldenNightsAnalytics::goldenNightAnalyticsEventWithLocation(const QString& state) const
{
    the<Analytics>().desingEvent(
        QString("golden_nights:%1:enabled:table_%2:%3").arg(analyticsEnterLocation).arg(selectedTable).arg(state));
}

void GoldenNightsAnalytics::tableEvent(const QString& rest, std::optional<double> value) const
{
    the<Analytics>().desingEvent(QString("golden_nights:tables:table_%1:%2").arg(selectedTable).arg(rest), value);
}

void GoldenNightsAnalytics::goldenNightAnalyticsEventBuyGem(const QString& gemItem) const
{
    if (!m_selectedTicketName.isEmpty()) ticketEvent("NoEnoughGem:" + gemItem);
}

void GoldenNightsAnalytics::ticketEvent(const QString& rest) const
{
    the<Analytics>().desingEvent("golden_nights:tickets:" + m_selectedTicketName + ':' + rest);
}
