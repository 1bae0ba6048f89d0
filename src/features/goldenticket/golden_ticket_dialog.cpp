#include "golden_ticket_dialog.h"

#include "data/resource_holdings.h"

GoldenTicketDialog::GoldenTicketDialog()
    : StudioDialog("Goldenticket/GoldenTicketView")
{
}

void GoldenTicketDialog::update(double)
{
    if (!the<UserResourceManager>().goldenTicket->isActive()) close();
}
