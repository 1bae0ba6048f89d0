/*
 * Turns a receipt into granted rewards, once. Sales::book() looks for an earlier report under the
 * receipt, checks the item against the shop, lets the seller registered for its type make the
 * Sale, then grants the rewards and stores the report.
 */
#include "sales.h"

#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/core/server_log.h"

namespace {
/** Kept under the name of its receipt. */
struct BookedSale {
    static constexpr auto key = "sale";
    ServerObjectMap report;

    template <class Fields> void fields(Fields& field) { field("report", report); }
};
}

const shopItemClass* findShopItem(int id)
{
    // Read once and never changed, so the pointers handed out stay valid.
    static const auto catalogue = readEach<shopItemClass>(configuration(), "shop");
    const auto found = std::ranges::find(catalogue, id, &shopItemClass::id);
    return found == catalogue.end() ? nullptr : &*found;
}

void Sales::add(const QString& type, Sell sell)
{
    if (!m_sellers.emplace(type, std::move(sell)).second) broughtTwice("kind of sale", type);
}

ServerObjectMap Sales::book(Player& player, const ServerObjectMap& request) const
{
    PlayerRecord buyer(player);
    const QString receipt = request.get<QString>("receipt");
    if (receipt.isEmpty()) return refuse("no_receipt");
    // A receipt seen before gets its stored report again, marked "held", and nothing more is
    // granted.
    if (ServerObjectMap known = buyer.load<BookedSale>(receipt).report; !known.isEmpty()) return known.put("held", true);

    const QString type = request.get<QString>("type");
    const int id = request.get<qint32>("shop_id");
    const shopItemClass* item = findShopItem(id);
    // A bundle's id is an offer's, so it has no shop row to match. For other types the row must be
    // of the type the request names.
    const bool isListed = type == "bundle" || (item && nameOf(item->type) == type);
    const auto seller = m_sellers.find(type);
    const std::optional<Sale> sale = isListed && seller != m_sellers.end() ? seller->second(buyer, id) : std::nullopt;
    // Nothing is stored for a refusal, so the same receipt can be handed in again later.
    if (!sale) return refuse("not_for_sale");

    buyer.grantAll(sale->rewards);
    ServerObjectMap report = accept().put("type", type).put("shop_id", id).put("amount", sale->amount);
    report.put("label", sale->label).put("rewards", write(sale->rewards)).put("details", sale->details);
    buyer.save(BookedSale { report }, receipt);
    return report;
}
