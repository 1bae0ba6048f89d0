#include "install_club.h"

#include "chat/club_status.h"
#include "club_chat_state.h"
#include "kit/view_slots.h"
#include "link/reply_steps.h"
#include "menu/journey_gates.h"
#include "menu/menu_banners_controller.h"

void installClub(Game& game)
{
    game.the<HomeSteps>().add(25, "club status", [&game](const ServerObjectMap& reply) {
        game.the<ClubStatus>().isOn = read<bool>(reply, "clubStatus").value_or(true);
        return true;
    });
    auto& club = game.the<ClubChatState>();
    game.the<ViewSlots>().add("Social/Club", 10, "Club/ClubPage");
    game.the<MenuBannersController>().addKind("Club", [&game, &club]() -> std::optional<CarouselBanner> {
        const bool isOpen = game.the<ClubStatus>().isOn && game.the<JourneyGates>().social;
        if (!isOpen) return {}; // it would lead where the player can't go
        return CarouselBanner { "club", "Club/ClubBanner", { { "joined", club.isJoined() } } };
    });
    QObject::connect(&club, &ClubChatState::joinedChanged, &game.the<MenuCarousel>(), &MenuCarousel::refresh);
}
