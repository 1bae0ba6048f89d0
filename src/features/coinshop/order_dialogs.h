/*
 * Declares the list of orders and the dialog for one order's address. The list keeps the records
 * beside the rows that the view sees, in the same order, because `showAddress` gets a row number
 * and needs the record behind it.
 */
#pragma once

#include "coin_shop_records.h"
#include "kit/record_list.h"
#include "kit/studio_dialog.h"

/** The player's orders, the newest first. */
class VelmoraPurchaseListDialog : public StudioDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(RecordList* orders READ orders CONSTANT)

public:
    VelmoraPurchaseListDialog();

    RecordList* orders() { return &m_rows; }
    Q_INVOKABLE void showAddress(int row);

protected:
    void start() override;

private:
    void fill();

    std::vector<VelmoraUserPurchaseData> m_orders;
    RecordList m_rows;
};

/** Where an order went. */
class VelmoraAddressInfoDialog : public StudioDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantMap address MEMBER address CONSTANT)

public:
    VelmoraAddressInfoDialog();

    QVariantMap address;
};
