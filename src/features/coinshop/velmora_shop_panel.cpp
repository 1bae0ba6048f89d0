/*
 * Fills the shop page batch by batch. Showing the page empties the list and starts the first
 * batch; further calls of `loadMore` append until a short batch marks the end. Records and rows
 * are kept in the same order, so a row number from the view finds its good. `clear` stops the
 * running load and resets the list on hiding, showing and refreshing alike.
 */
#include "velmora_shop_panel.h"

#include "data/lookup.h"
#include "data/server_variables.h"
#include "engine/after.h"
#include "engine/preferences.h"
#include "good_dialogs.h"
#include "order_dialogs.h"
#include "pages/tutorial_info_dialog.h"
#include "user_velmora_shop_manager.h"
#include "velmora_coin_handler.h"

static constexpr double openingTime = 0.3; // no rows are made while the page slides in
static const QString introducedKey = "coin_tutorial_shown";

void VelmoraShopPanel::start()
{
    connect(&the<UserVelmoraShopManager>(), &UserVelmoraShopManager::purchaseEnded, this, [this] {
        if (m_shown) refresh();
    });
}

bool VelmoraShopPanel::isNew() const
{
    return !the<Preferences>().has(introducedKey);
}

Routine VelmoraShopPanel::introduce()
{
    co_await seconds(0.4);
    // Checked after the pause, as the page may have been hidden meanwhile.
    if (!m_shown || !isNew()) co_return;
    TutorialInfoDialog::show(game(), "coin_shop",
        { { "trophy", "coin_info_win" }, { "coin", "coin_info_spend" }, { "parcel", "coin_info_send" } }, introducedKey);
}

void VelmoraShopPanel::setShown(bool shown)
{
    if (std::exchange(m_shown, shown) == shown) return;
    if (!shown) return clear();
    introduce();
    // Must be set before `loadMore`, because `loadBatch` waits for it before it adds rows.
    m_opening = after(*this, openingTime, [] { });
    clear();
    loadMore();
    the<VelmoraCoinHandler>().getUserHistory();
    the<VelmoraCoinHandler>().getUserCoin();
}

void VelmoraShopPanel::clear()
{
    m_loading.stop(); // a batch that is still on its way belongs to the old list
    m_goods.clear();
    m_rows.assign(m_goods, shownGood);
    m_batchIndex = 0;
    m_endReached = m_failed = false;
    emit changed();
}

void VelmoraShopPanel::refresh()
{
    clear();
    loadMore();
    if (the<UserVelmoraShopManager>().orderCount() < 0) the<VelmoraCoinHandler>().getUserHistory(); // the cart waits for it
}

void VelmoraShopPanel::loadMore()
{
    if (m_shown && !m_endReached && !m_loading.running()) m_loading = loadBatch();
}

Routine VelmoraShopPanel::loadBatch()
{
    m_failed = false;
    emit changed();
    // At least 1: with a size of 0 an empty batch wouldn't count as short, since 0 < 0 is false,
    // and the end would never be reached.
    const int batchSize = std::max(1, the<ServerVariables>().getValue("velmora_shop_batch_size", 8));
    const auto batch = co_await the<VelmoraCoinHandler>().getShopItems(batchSize, m_batchIndex);
    co_await m_opening;

    m_failed = !batch;
    if (batch) {
        m_goods.insert(m_goods.end(), batch->items.begin(), batch->items.end());
        m_rows.assign(m_goods, shownGood);
        // Counts what was sent, not what could be read: with a size of 8, a batch of 8 with 7
        // readable goods goes on, and one of 5 ends the list.
        m_endReached = batch->sent < batchSize;
        // Moves on only after success, so a retry asks for the same batch.
        ++m_batchIndex;
    }
    emit changed();
}

void VelmoraShopPanel::buy(int row)
{
    if (const auto good = elementAt(m_goods, row)) buyGood(game(), *good, DialogShowMode::OnTop); // it may have gone
}

void VelmoraShopPanel::showDetails(int row)
{
    if (const auto good = elementAt(m_goods, row)) GoodDialog::show<VelmoraShopItemDetailDialog>(game(), *good);
}

void VelmoraShopPanel::showOrders()
{
    the<StudioDialogManager>().showDialog<VelmoraPurchaseListDialog>();
}
