#include "order_dialogs.h"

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
    std::ranges::stable_sort(m_orders, std::greater(), &VelmoraUserPurchaseData::createdTime);
    m_rows.assign(m_orders, shownOrder);
}

void VelmoraPurchaseListDialog::showAddress(int row)
{
    const QVariantMap address = shownAddress(m_orders.at(size_t(row)).addressData);
    the<StudioDialogManager>().showDialog<VelmoraAddressInfoDialog>(
        {}, [address](VelmoraAddressInfoDialog& dialog) { dialog.address = address; });
}

VelmoraAddressInfoDialog::VelmoraAddressInfoDialog()
    : StudioDialog("Coinshop/AddressInfoView")
{
}
