#pragma once

#include "coin_shop_records.h"
#include "kit/record_list.h"
#include "kit/studio_dialog.h"

/** The player's addresses: to choose one, add, edit or delete. It shows what the server has confirmed, and only that. */
class VelmoraAddressListDialog : public StudioDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(RecordList* addresses READ addresses CONSTANT) ///< each tells whether it is the "chosen" one

public:
    VelmoraAddressListDialog();

    RecordList* addresses() { return &m_rows; }

    Q_INVOKABLE void select(int id);
    Q_INVOKABLE void add();
    Q_INVOKABLE void edit(int id);
    Q_INVOKABLE void remove(int id); ///< asks first

protected:
    void start() override;

private:
    void fill();
    Routine removeAddress(int id);

    RecordList m_rows;
};

/** The form for an address, new or known. */
class VelmoraAddressEditDialog : public StudioDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantMap address READ address CONSTANT) ///< what it begins with

public:
    VelmoraAddressEditDialog();

    QVariantMap address() const { return shownAddress(edited.value_or(VelmoraAddressData())); }

    // `typed` has the keys of `address`
    Q_INVOKABLE static bool canSubmit(const QVariantMap& typed);
    Q_INVOKABLE void submit(const QVariantMap& typed);

    std::optional<VelmoraAddressData> edited;

private:
    Routine send(VelmoraAddressData address);
};
