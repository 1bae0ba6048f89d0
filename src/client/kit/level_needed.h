#pragma once

#include "data/icons.h"
#include "data/localization.h"
#include "dialog_message.h"

/**
 * Tells the player that what they have asked for takes a higher level: to enter a tournament or a club, to write, to wear.
 * What is shown locked has words of its own: `DialogMessage::showLowLevelDialog`.
 */
inline void showLevelNeeded(Game& game, int level, const QString& title = "attention")
{
    const auto& texts = game.the<LocalizationManager>();
    const QString message = texts.getValue("low_level_1") + texts.number(level) + texts.getValue("low_level_2");
    DialogMessage::show(game, { .message = message, .title = title, .picture = getIcon("exp") });
}
