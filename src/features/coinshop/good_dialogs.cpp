/*
 * Leads the player from a good to an order. `buyGood` stops at the first obstacle or opens the
 * order dialog. That dialog takes the address from UserVelmoraIdManager, requests the addresses if
 * they haven't come, and has the player confirm before `order` sends the purchase. The outcome
 * replaces the current dialog, and the routine kept in `m_ordering` bars a second order until this
 * dialog is closed.
 */
#include "good_dialogs.h"

#include "address_dialogs.h"
#include "kit/audio_manager.h"
#include "kit/message_dialog.h"
#include "kit/route_manager.h"
#include "order_dialogs.h"
#include "studio/velmora_coins.h"
#include "studio/velmora_id_handler.h"
#include "user_velmora_shop_manager.h"
#include "velmora_coin_handler.h"

// The first check that applies decides: a sold-out good that is also too dear shows the sold-out
// dialog, and the account page opens only for a good in stock that the coins cover.
void buyGood(Game& game, const VelmoraShopItemData& good, DialogShowMode refusals)
{
    const auto& identity = game.the<UserVelmoraIdManager>();
    if (good.isSoldOut())
        GoodDialog::show<VelmoraShopEmptyDialog>(game, good, refusals);
    else if (!game.the<VelmoraCoins>().holder->covers(good.price))
        MessageDialog::show(game, { .messageText = "not_enough_coin", .titleText = "error" }, { refusals });
    else if (identity.hasPhone() && identity.hasExtraInfo())
        GoodDialog::show<VelmoraShopPurchaseDialog>(game, good);
    else
        game.the<RouteManager>().open("Phone/Account");
}

VelmoraShopItemDetailDialog::VelmoraShopItemDetailDialog()
    : GoodDialog("Coinshop/GoodView")
{
}

VelmoraShopEmptyDialog::VelmoraShopEmptyDialog()
    : GoodDialog("Coinshop/SoldOutView")
{
}

// ---- the order

VelmoraShopPurchaseDialog::VelmoraShopPurchaseDialog()
    : GoodDialog("Coinshop/OrderView")
{
}

void VelmoraShopPurchaseDialog::start()
{
    const auto& identity = the<UserVelmoraIdManager>();
    // Connected before the request, so that addresses arriving with the answer reach the view.
    connect(&identity, &UserVelmoraIdManager::addressesChanged, this, &VelmoraShopPurchaseDialog::changed);
    if (!identity.addressInitialized()) askForAddresses();
}

Routine VelmoraShopPurchaseDialog::askForAddresses()
{
    // Set before `changed`, so that the view reads `Asking`. The flag falls whatever the request
    // brought, which leaves `Unknown` if there are still no addresses.
    m_asking = true;
    emit changed();
    co_await the<VelmoraIdHandler>().getUserAddresses();
    m_asking = false;
    emit changed();
}

VelmoraShopPurchaseDialog::Delivery VelmoraShopPurchaseDialog::delivery() const
{
    const auto& identity = the<UserVelmoraIdManager>();
    if (!identity.addressInitialized()) return m_asking ? Asking : Unknown;
    return identity.currentAddressData() ? Chosen : NoAddress;
}

QVariantMap VelmoraShopPurchaseDialog::address() const
{
    const VelmoraAddressData* current = the<UserVelmoraIdManager>().currentAddressData();
    // Without a current address the view gets the fields of a default one rather than no map at
    // all.
    return shownAddress(current ? *current : VelmoraAddressData());
}

void VelmoraShopPurchaseDialog::chooseAddress()
{
    if (the<UserVelmoraIdManager>().addressInitialized())
        the<StudioDialogManager>().showDialog<VelmoraAddressListDialog>();
    else
        askForAddresses();
}

void VelmoraShopPurchaseDialog::purchase()
{
    const VelmoraAddressData* address = the<UserVelmoraIdManager>().currentAddressData();
    // `Chosen` implies that `address` isn't null, so its id may be read below.
    if (delivery() != Chosen) {
        MessageDialog::show(game(), { .messageText = "select_address_message", .closeButtonEnabled = true });
        return;
    }
    // Keeps the id, not the pointer, as the address may change before the player answers. A second
    // yes while an order runs does nothing.
    const auto yes = [this, id = address->id] {
        if (!m_ordering.running()) m_ordering = order(id);
    };
    MessageDialog::show(game(), { "purchase_verify_message", { { "no" }, { "yes", ButtonColor::Green, yes } }, true });
}

Routine VelmoraShopPurchaseDialog::order(int addressId)
{
    constexpr auto instead = DialogShowMode::ReplaceCurrent;
    auto& dialogs = the<StudioDialogManager>();
    const auto answer = co_await the<VelmoraCoinHandler>().purchase(good.id, addressId);
    if (answer.restarts) co_return;
    // Emitted before the outcome is sorted, so a shop page on show reloads its goods in each of
    // the cases below.
    emit the<UserVelmoraShopManager>().purchaseEnded();

    const MessageButtonData toTheOrders { .text = "order_list",
        .buttonAction = [&dialogs] { dialogs.showDialog<VelmoraPurchaseListDialog>({ instead }); } };
    // The loss is tested first, as the next branches read the answer's content.
    if (answer.lost()) {
        the<VelmoraCoinHandler>().getUserHistory(); // it may have been placed all the same
        MessageDialog::show(game(), { "order_uncertain", { toTheOrders }, true }, { instead });
    } else if (answer->isOk()) {
        the<AudioManager>().play("Star");
        MessageDialog::show(game(), { "order_success", { toTheOrders }, true }, { instead });
    } else if (answer->response == "no_stock") {
        show<VelmoraShopEmptyDialog>(game(), good, instead);
    } else {
        MessageDialog::show(game(), { .messageText = "unexpected_error_occured", .closeButtonEnabled = true }, { instead });
    }
    co_await until([this] { return !isOpen(); }); // no second order while the outcome waits for its turn
}
