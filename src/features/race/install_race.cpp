#include "install_race.h"

#include "current_race.h"
#include "data/reward_event_visibility.h"
#include "data/user_data.h"
#include "link/reply_steps.h"
#include "menu/menu_slots.h"
#include "race_event_request_handler.h"

void installRace(Game& game)
{
    auto& race = game.the<CurrentRace>();
    game.the<RaceEventRequestHandler>();
    game.the<HomeSteps>().add(8, "race", [&race](const ServerObjectMap& reply) {
        const auto data = read<RaceEventData>(reply, "race_data");
        if (data) race.set(*data);
        return data || !reply.has("race_data");
    });
    QObject::connect(
        &game.the<UserData>(), &UserData::initialized, &race, [&race] { race.set({}); }); // it may be another player
    game.the<RewardEventVisibility>().isRaceEventActive
        = [&race] { return race.isRaceEventActive() && race.isLevelReached(); };
    game.the<ViewSlots>().add(MenuSlot::rightRail, 10, "Race/RaceIcon");
}
