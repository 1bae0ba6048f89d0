#include "offer_dialog.h"

#include "offers_manager.h"

OfferDialog::OfferDialog()
    : BaseDialog("Offers/OfferPopup")
{
}

void OfferDialog::start()
{
    connect(&the<OffersManager>(), &OffersManager::dropped, this, [this](int id) {
        if (offer.value("id") == id) close();
    });
}
