#include "golden_nights_panel.h"

#include "content/content_bundle_manager.h"
#include "data/lookup.h"
#include "data/user_data.h"
#include "golden_nights.h"
#include "link/analytics.h"
#include "link/service.h"
#include "pages/info_dialog.h"
#include "purchases/shop.h"

#include <QJsonObject>

static constexpr double coverTime = 2; // seconds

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
    auto& nights = the<GoldenNights>();
    const auto told = co_await nights.getTables();
    if (told.restarts) co_return;
    if (!told) {
        close();
        if (told.refused())
            reloadWithoutGoldenNights(nights);
        else
            DialogMessage::show(game(), { .message = "unexpected_error_occured", .title = "sorry" });
        co_return;
    }
    the<Analytics>().desingEvent("Tournament:Realtime:Open");

    for (const realtimeTableDataClass& table : told->tables) {
        const auto asset = co_await the<ContentBundleManager>().loadItem("golden_nights_table_" + QString::number(table.id));
        const QVariantMap look = asset ? asset->json().toVariantMap() : QVariantMap();
        m_items.push_back(std::make_shared<GoldenNightsItem>(table, nights.terms().gameDataId, look));
        m_rows << QVariantMap {
            { "id", table.id },
            { "look", look },
            { "entrance", table.entrance },
            { "prize", table.prize },
            { "unlockLevel", the<UserData>().level() < table.unlockLevel ? table.unlockLevel : 0 },
            { "free", nights.hasFreeTicketFor(table.id) },
            { "freeFrom", table.id == GoldenNights::freeTableId ? nights.freeTonight() : QDateTime() },
        };
    }
    m_tickets = nights.ticket;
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
    (*item)->enter(*this, [this, item] { the<LiveDuels>().play(*item); });
}

void GoldenNightsPanel::onClickInfo()
{
    InfoDialog::show(game(), GameplayInfoType::HotDuel);
}

void GoldenNightsPanel::onClickTickets()
{
    the<Shop>().goTo(ShopItemType::RealtimeTicket);
}
