#include "golden_nights_item.h"

#include "data/localization.h"
#include "data/resource_holdings.h"
#include "golden_nights.h"
#include "golden_nights_analytics.h"
#include "purchases/shop.h"

GoldenNightsItem::GoldenNightsItem(const realtimeTableDataClass& of, int gameId, const QVariantMap& look)
    : m_entrance(of.entrance)
    , m_picture(look.value("picture", "golden_nights").toString())
{
    table.id = of.id;
    table.prize = of.prize;
    table.roundTime = of.roundTime;
    table.missedRoundLimit = of.missedRoundLimit;
    table.name = look.value("titleLabel", "golden_nights").toString();
    table.gameId = gameId;
    table.gameBoard = of.gameBoard;
}

QVariantMap GoldenNightsItem::card(Game& game) const
{
    QVariantMap card = TableChoice::card(game);
    card["picture"] = m_picture;
    card["tickets"] = m_entrance;
    card["ticket"] = "ticket_duel";
    return card;
}

// ---- the entrance

int GoldenNightsItem::missingTickets(Game& game) const
{
    const auto& nights = game.the<GoldenNights>();
    return nights.hasFreeTicketFor(table.id) ? 0 : std::max(0, m_entrance - nights.ticket);
}

int GoldenNightsItem::getTableEntrancePriceInGem(Game& game) const
{
    return game.the<GoldenNights>().terms().ticketPrice * missingTickets(game);
}

MessageContent GoldenNightsItem::getNotEnoughTicketMessage(Game& game) const
{
    const auto& texts = game.the<LocalizationManager>();
    const QString text
        = texts.getValue("no_ticket_play_by_gem") + '\n' + texts.amount(getTableEntrancePriceInGem(game), "gem");
    return { .message = text, .buttons = { "no", "yes" }, .title = "sorry", .picture = "ticket_duel" };
}

/** By what the player has now: tickets may have been won or bought since the table was shown. */
Routine GoldenNightsItem::checkEnterance(BaseDialog& asker, GoldenNightsItem& item, std::function<void()> play)
{
    Game& game = asker.game();
    auto& analytics = game.the<GoldenNightsAnalytics>();
    analytics.selectedTable = item.table.id;
    const auto told = co_await game.the<GoldenNights>().getTables(Wait::Indicator);
    if (told.refused() && !told.restarts) DialogMessage::show(game, { .message = "no_tournament", .title = "sorry" });
    if (!told) co_return;

    if (item.missingTickets(game) > 0) {
        analytics.goldenNightAnalyticsEventWithLocation("fail");
        if (co_await DialogMessage::show(game, item.getNotEnoughTicketMessage(game))->answer() != 1) co_return;
        if (!game.the<UserResourceManager>().gem->covers(item.getTableEntrancePriceInGem(game))) {
            co_await seconds(0.4);
            game.the<Shop>().offerGems();
            co_return;
        }
    }
    analytics.goldenNightAnalyticsEventWithLocation("enter");
    analytics.tableEvent("enough_ticket");
    play();
}

// ---- the search

TableChoice::Search GoldenNightsItem::search(Game&) const
{
    return { .timeout = 60, .notFound = "not_found_opponent", .wayBack = "Menu/GoldenNights" };
}

void GoldenNightsItem::report(Game& game, const QString& event) const
{
    game.the<GoldenNightsAnalytics>().tableEvent(event);
}
