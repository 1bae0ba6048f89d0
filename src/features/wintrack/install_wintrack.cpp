#include "install_wintrack.h"

#include "link/reply_steps.h"
#include "menu/arrival_steps.h"
#include "menu/menu_slots.h"
#include "win_progression.h"

void installWintrack(Game& game)
{
    auto& track = game.the<WinProgression>();
    game.the<HomeSteps>().add(7, "win progression", [&track](const ServerObjectMap& reply) {
        if (!reply.has("win_progression")) return true;
        const auto item = read<WinProgressionItem>(reply, "win_progression");
        if (item) track.setCurrentWinProgressionItem(*item);
        return item.has_value();
    });
    game.the<ArrivalSteps>().add(ArrivalStep::WinTrack, [&track] { return track.moveToCurrentProgress(); });
    game.the<ViewSlots>().add(MenuSlot::goals, 20, "Wintrack/WinTrackCard");
    game.the<ViewSlots>().add(MenuSlot::freeGames, 10, "Wintrack/WinTrackPanel");
}
