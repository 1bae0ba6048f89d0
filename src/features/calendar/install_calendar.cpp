/*
 * Hooks the calendar into two sequences: a login step stores what the reply brings, and an arrival
 * step shows it later.
 */
#include "install_calendar.h"

#include "link/reply_steps.h"
#include "menu/arrival_steps.h"
#include "reward_calendar.h"

void installCalendar(Game& game)
{
    auto& calendar = game.the<RewardCalendar>();
    game.the<LoginSteps>().add(
        41, "calendar", [&calendar](const ServerObjectMap& reply) { return calendar.deserializeServerData(reply); });
    game.the<ArrivalSteps>().add(ArrivalStep::Calendar, [&calendar] { return calendar.checkForShow(); });
}
