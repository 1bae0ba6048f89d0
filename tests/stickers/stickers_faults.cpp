#include "stickers/stickers_manager_dialog.h"
#include "support/fault_table.h"

static void reachAPackOfStickers(Walk& walk)
{
    walk.start();
    walk.give("gem", 100);
    StickersManagerDialog::show(walk.game(), [](int, int) { }, ResourceSource::Shop);
    walk.tap("pack2");
    walk.tap("buy pack");
}

static const bool stickerPack
    = addFaultRow("stickerPack", { .command = "BuyChatSticker", .reach = reachAPackOfStickers, .control = "yes" });
