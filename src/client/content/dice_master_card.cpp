/*
 * Builds a player card from a number: 7 takes its name from the text "master_7".
 */
#include "dice_master_card.h"

#include "data/localization.h"
#include "kit/view_url.h"

PlayerCard diceMasterCard(Game& game, int id)
{
    return { .name = game.the<LocalizationManager>().getValue("master_" + QString::number(id)),
        .view = viewUrl("Content/MasterPicture"),
        .number = id };
}
