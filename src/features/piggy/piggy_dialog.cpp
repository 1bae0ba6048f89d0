/*
 * Sells the piggy through the shop, or gives up an ended one through PiggyService, and closes
 * itself when the time runs out on a piggy that isn't full.
 */
#include "piggy_dialog.h"

#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "menu/menu_carousel.h"
#include "piggy_service.h"
#include "purchases/shop.h"

PiggyDialog::PiggyDialog()
    : BaseDialog("Piggy/PiggyView")
{
}

void PiggyDialog::start()
{
    auto& piggy = the<PiggyService>();
    the<Analytics>().desingEvent("Piggy:Clicked", piggy.gems());
    connect(&piggy, &PiggyService::ended, this, [this, &piggy] {
        if (!piggy.isFull()) close(); // a full one stays, for its last chance
    });
}

int PiggyDialog::price() const
{
    const auto item = the<Shop>().itemOf(ShopItemType::piggy);
    return item ? item->price : -1;
}

void PiggyDialog::onClickedBuy()
{
    // Also true while the contents are unknown. With a minimum of 50, 49 gems bring the message
    // and 50 go on to the shop.
    if (!the<PiggyService>().minimumPassed())
        DialogMessage::show(game(), { .message = "piggy_not_enough_gems", .title = "error", .bestFit = true });
    else if (const auto item = the<Shop>().itemOf(ShopItemType::piggy))
        the<Shop>().buyWithMoney(*item);
}

Routine PiggyDialog::release()
{
    const auto answer = co_await the<PiggyService>().emptyPiggy();
    if (answer.refused()) DialogMessage::show(game(), { .message = "piggy_release_failed", .title = "sorry" });
    // Without a successful answer the dialog stays open, so the player can try again.
    if (!answer) co_return;
    the<MenuCarousel>().refresh();
    close();
}
