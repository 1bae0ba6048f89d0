#include "install_mission.h"

#include "daily_mission.h"
#include "link/reply_steps.h"
#include "menu/arrival_steps.h"
#include "menu/menu_banners_controller.h"
#include "menu/menu_slots.h"
#include "mission_flow.h"

void installMission(Game& game)
{
    game.the<LoginSteps>().add(31, "daily mission", [&game](const ServerObjectMap& reply) {
        const auto mission = read<dailyMissionClass>(reply, "dailyMission");
        if (mission) game.the<DailyMission>().setDailyMission(*mission);
        return mission.has_value();
    });
    game.the<HomeSteps>().add(13, "daily mission", [&game](const ServerObjectMap& reply) {
        const auto status = read<userDailyMissionStatusClass>(reply, "userDailyMissionCurrentStatus");
        if (reply.ok()) game.the<DailyMission>().updateData(status.value_or(userDailyMissionStatusClass()));
        return true;
    });
    game.the<ViewSlots>().add(MenuSlot::goals, 10, "Mission/MissionCard");
    game.the<MenuBannersController>().addKind("DailyMissions", [&game]() -> std::optional<CarouselBanner> {
        if (!game.the<DailyMission>().hasTitle()) return {};
        return CarouselBanner { "mission", "Mission/MissionBanner" };
    });
    game.the<ArrivalSteps>().add(ArrivalStep::Mission, [&flow = game.the<MissionFlow>()] { return flow.greet(); });
}
