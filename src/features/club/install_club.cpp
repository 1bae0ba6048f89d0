#include "install_club.h"

#include "club_chat_state.h"
#include "kit/view_slots.h"
#include "menu/journey_gates.h"
#include "menu/menu_banners_controller.h"

void installClub(Game& game)
{
    auto& club = game.the<ClubChatState>();
    game.the<ViewSlots>().add("Social/Club", 10, "Club/ClubPage");
    game.the<MenuBannersController>().addKind("Club", [&game, &club]() -> std::optional<CarouselBanner> {
        if (!game.the<JourneyGates>().social) return {}; // it would lead where the player can't go yet
        return CarouselBanner { "club", "Club/ClubBanner", { { "joined", club.isJoined() } } };
    });
    QObject::connect(&club, &ClubChatState::joinedChanged, &game.the<MenuCarousel>(), &MenuCarousel::refresh);
}
