#include "golden_nights_panel.h"

#include "content/content_bundle_manager.h"
#include "data/lookup.h"
#include "data/server_clock.h"
#include "data/user_data.h"
#include "golden_nights.h"
#include "golden_nights_analytics.h"
#include "golden_nights_match.h"
#include "link/analytics.h"
#include "link/service.h"
#include "pages/info_dialog.h"
#include "purchases/shop.h"

#include <QJsonObject>

static constexpr int freeTableId = 1;
static constexpr double coverTime = 2; // seconds

namespace {

struct GoldenNightsTables {
    qint64 clock = 0;
    ServerObjectMap userData;
    std::vector<realtimeTableDataClass> tables;

    template <class Fields> void fields(Fields& field)
    {
        field(required("clock"), clock);
        field(required("userData"), userData);
        field("tables", goodOnes(tables));
    }
};

}

static const Command<GoldenNightsTables> getGoldenNightsTables { {
    .handler = "Tournament",
    .name = "GetTournament",
    .errorPrefix = "get_tournament_error:",
    .expected = { "no_tournament" },
    .sendsUserId = true,
} };
/** An offer that comes of it is pushed like any other. */
static const Command<> requestActiveGoldenNightBundle { {
    .handler = "ShopBundleHandler",
    .name = "RequestActiveGoldenNightBundle",
    .answered = false,
} };

static Routine reloadWithoutGoldenNights(GoldenNights& nights)
{
    const DialogMessage* box = DialogMessage::show(nights.game(), { .message = "no_tournament", .title = "sorry" });
    co_await box->answer();
    co_await seconds(1);
    nights.the<Service>().reload();
}

GoldenNightsPanel::GoldenNightsPanel()
    : BaseDialog("Goldennights/GoldenNightsView")
{
}

Routine GoldenNightsPanel::load()
{
    constexpr TournamentType type = TournamentType::Realtime;
    const auto told = co_await ask(game(), getGoldenNightsTables, ServerObjectMap().put("tournament_id", int(type)));
    if (told.restarts) co_return;
    auto& clock = the<ServerClock>();
    if (told) clock.setServerClock(told->clock);
    const auto status
        = told ? userTournamentDataClass::newFrom(told->userData, type, the<GoldenNights>().terms(), clock) : std::nullopt;
    if (!status) {
        close();
        if (told.refused())
            reloadWithoutGoldenNights(the<GoldenNights>());
        else
            DialogMessage::show(game(), { .message = "unexpected_error_occured", .title = "sorry" });
        co_return;
    }
    the<Analytics>().desingEvent("Tournament:Realtime:Open");

    const QDateTime freeFrom = clock.getServerClock().addSecs(status->timeToNextTicket);
    for (const realtimeTableDataClass& table : told->tables) {
        const auto look = co_await the<ContentBundleManager>().loadItem("golden_nights_table_" + QString::number(table.id));
        GoldenNightsItem item { table, status->ticket };
        if (table.id == freeTableId) item.freeFrom = freeFrom;
        if (look) item.picture = look->json()["picture"].toString();
        m_items.push_back(item);
        m_rows << QVariantMap {
            { "id", table.id },
            { "look", look ? look->json().toVariantMap() : QVariantMap() },
            { "entrance", table.entrance },
            { "prize", table.prize },
            { "unlockLevel", the<UserData>().level() < table.unlockLevel ? table.unlockLevel : 0 },
            { "free", item.isFree(game()) },
            { "freeFrom", item.freeFrom },
        };
    }
    m_tickets = status->ticket;
    emit changed();

    co_await seconds(coverTime);
    m_covered = false;
    emit changed();
    co_await seconds(0.3);
    ask(game(), requestActiveGoldenNightBundle);
}

void GoldenNightsPanel::onClick(int index)
{
    const auto item = elementAt(m_items, index);
    if (!item) return; // it has gone under the finger
    auto& analytics = the<GoldenNightsAnalytics>();
    analytics.selectedTable = item->table.id;
    if (item->hasTickets() || item->isFree(game())) return GoldenNightsMatch::enter(game(), *item);
    analytics.goldenNightAnalyticsEventWithLocation("fail");
    offerGems(*item);
}

Routine GoldenNightsPanel::offerGems(GoldenNightsItem item)
{
    const DialogMessage* box = DialogMessage::show(game(), item.getNotEnoughTicketMessage(game()));
    if (co_await box->answer() != 1) co_return;
    if (item.hasGems(game())) co_return GoldenNightsMatch::enter(game(), item);
    co_await seconds(0.4);
    the<Shop>().offerGems();
}

void GoldenNightsPanel::onClickInfo()
{
    InfoDialog::show(game(), GameplayInfoType::HotDuel);
}

void GoldenNightsPanel::onClickTickets()
{
    the<Shop>().goTo(ShopItemType::RealtimeTicket);
}
