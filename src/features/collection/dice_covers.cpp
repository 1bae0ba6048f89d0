/*
 * Changes the cover on the player's dice, and lets one be picked in a pager. `setDiceCover` sends
 * the id, and the command's handler then stores the cover that the reply names, not the one that
 * was asked for. The dialog sends nothing itself: it emits `selected` and closes.
 */
#include "dice_covers.h"

#include "data/user_data.h"
#include "link/command.h"

namespace {

struct CoverSet {
    int diceId = defaultCover;

    template <class Fields> void fields(Fields& field) { field(required("dice_id"), diceId); }
};

}

static const Command<CoverSet> setDiceCoverCommand {
    { .handler = "DiceCover",
        .name = "SetDiceCover",
        .errorPrefix = "set_dice_cover_error:",
        .sendsUserId = true,
        .wait = Wait::Indicator },
    [](Game& game, const CoverSet& cover, const ServerObjectMap&) { game.the<UserData>().setDiceCover(cover.diceId); },
};

Routine setDiceCover(Component& owner, int diceId)
{
    co_await ask(owner.game(), setDiceCoverCommand, ServerObjectMap().put("dice_id", diceId));
}

DialogDiceSelection::DialogDiceSelection()
    : BaseDialog("Collection/CoverPager")
{
}

void DialogDiceSelection::onClickSelect(int diceId)
{
    emit selected(diceId);
    close();
}
