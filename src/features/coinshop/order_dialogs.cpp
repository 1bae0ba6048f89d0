/*
 * Lists the player's orders and shows the address of one. `fill` runs at the start and at each
 * `purchaseUpdated`, so an open list follows the manager.
 */
#include "order_dialogs.h"

#include "data/lookup.h"
#include "kit/studio_dialog_manager.h"
#include "user_velmora_shop_manager.h"

VelmoraPurchaseListDialog::VelmoraPurchaseListDialog()
    : StudioDialog("Coinshop/OrdersView")
{
}

void VelmoraPurchaseListDialog::start()
{
    connect(
        &the<UserVelmoraShopManager>(), &UserVelmoraShopManager::purchaseUpdated, this, &VelmoraPurchaseListDialog::fill);
    fill();
}

void VelmoraPurchaseListDialog::fill()
{
    m_orders = the<UserVelmoraShopManager>().purchases();
    // Sorts the dialog's own copy; orders with equal times keep the manager's order. The rows are
    // made after sorting, so a row number fits both lists.
    std::ranges::stable_sort(m_orders, std::greater(), &VelmoraUserPurchaseData::createdTime);
    m_rows.assign(m_orders, shownOrder);
}

void VelmoraPurchaseListDialog::showAddress(int row)
{
    const auto order = elementAt(m_orders, row);
    if (!order) return; // it has gone under the finger
    const QVariantMap address = shownAddress(order->addressData);
    the<StudioDialogManager>().showDialog<VelmoraAddressInfoDialog>(
        {}, [address](VelmoraAddressInfoDialog& dialog) { dialog.address = address; });
}

VelmoraAddressInfoDialog::VelmoraAddressInfoDialog()
    : StudioDialog("Coinshop/AddressInfoView")
{
}
