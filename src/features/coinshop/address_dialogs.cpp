#include "address_dialogs.h"

#include "kit/message_dialog.h"
#include "studio/typed_numbers.h"
#include "studio/velmora_id_handler.h"

#include <QRegularExpression>

static void tellAddressTrouble(Game& game, const QString& message)
{
    MessageDialog::show(game, { .messageText = message, .titleText = "error" });
}

/** After a change whose answer was lost, an order might go elsewhere than it says. */
static void tellFailure(Game& game, const RequestEnd& end, const QString& refusal)
{
    if (end.refused()) tellAddressTrouble(game, refusal);
    if (!end.lost() || end.restarts) return;
    game.the<UserVelmoraIdManager>().doubtAddresses();
    game.the<VelmoraIdHandler>().getUserAddresses();
}

// ---- the list

VelmoraAddressListDialog::VelmoraAddressListDialog()
    : StudioDialog("Coinshop/AddressesView")
{
}

void VelmoraAddressListDialog::start()
{
    connect(&the<UserVelmoraIdManager>(), &UserVelmoraIdManager::addressesChanged, this, &VelmoraAddressListDialog::fill);
    fill();
}

void VelmoraAddressListDialog::fill()
{
    const auto& store = the<UserVelmoraIdManager>();
    m_rows.assign(store.addresses(), [&store](const auto& entry) {
        QVariantMap row = shownAddress(entry.second);
        row["chosen"] = &entry.second == store.currentAddressData();
        return row;
    });
}

void VelmoraAddressListDialog::select(int id)
{
    the<UserVelmoraIdManager>().selectAddress(id);
}

void VelmoraAddressListDialog::add()
{
    the<StudioDialogManager>().showDialog<VelmoraAddressEditDialog>();
}

void VelmoraAddressListDialog::edit(int id)
{
    const VelmoraAddressData address = the<UserVelmoraIdManager>().addresses().at(id);
    the<StudioDialogManager>().showDialog<VelmoraAddressEditDialog>(
        {}, [address](VelmoraAddressEditDialog& form) { form.edited = address; });
}

void VelmoraAddressListDialog::remove(int id)
{
    const auto yes = [this, id] { removeAddress(id); };
    MessageDialog::show(game(), { "address_delete_warn_message", { { "no" }, { "yes", ButtonColor::Red, yes } } });
}

Routine VelmoraAddressListDialog::removeAddress(int id)
{
    const Answer<> answer = co_await the<VelmoraIdHandler>().removeAddress(id);
    tellFailure(game(), answer, "unexpected_error_occured");
}

// ---- the form

VelmoraAddressEditDialog::VelmoraAddressEditDialog()
    : StudioDialog("Coinshop/AddressFormView")
{
}

/** The fields show a pasted text in one line, but keep its breaks. */
static VelmoraAddressData typedAddress(const QVariantMap& typed)
{
    return { 0, typed["name"].toString().simplified(), typed["address"].toString().simplified(),
        plainDigits(typed["postalCode"].toString()), plainDigits(typed["phone"].toString()) };
}

bool VelmoraAddressEditDialog::canSubmit(const QVariantMap& typed)
{
    constexpr int postalCodeLength = 10;
    static const QRegularExpression forbidden(R"([\[\]=?&;:@+$,/])");
    const VelmoraAddressData address = typedAddress(typed);
    return !address.receiverName.isEmpty() && !address.address.isEmpty() && !address.address.contains(forbidden)
        && address.postalCode.size() == postalCodeLength && address.phoneNumber.size() == phoneNumberLength;
}

void VelmoraAddressEditDialog::submit(const QVariantMap& typed)
{
    if (!canSubmit(typed)) return tellAddressTrouble(game(), "fill_valid_address_data");
    send(typedAddress(typed));
}

Routine VelmoraAddressEditDialog::send(VelmoraAddressData address)
{
    auto& handler = the<VelmoraIdHandler>();
    const auto asked = edited ? handler.editAddress(edited->id, address) : handler.addAddress(address);
    const Answer<> answer = co_await asked;
    tellFailure(game(), answer, "address_refused");
    if (answer) close();
}
