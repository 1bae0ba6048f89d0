/*
 * Connects the journey to the rest of the game: server replies feed the manager, the home page
 * gets a bar, and the arrival sequence asks the logic to greet the player. The manager is the
 * shared state that the reply steps write and the tutorial check reads.
 */
#include "install_journey.h"

#include "journey_manager.h"
#include "link/reply_steps.h"
#include "menu/arrival_steps.h"
#include "menu/journey_tutorial.h"
#include "menu/menu_slots.h"
#include "menu_journey_logic.h"
#include "menu_journey_visual.h"

void installJourney(Game& game)
{
    // The lambdas below keep these references after this function has returned, so they must refer
    // to the game's own components and never to locals.
    auto& journey = game.the<JourneyManager>();
    auto& logic = game.the<MenuJourneyLogic>();
    game.the<LoginSteps>().add(58, "journey", [&journey](const ServerObjectMap& reply) {
        // A login reply without this key leaves the present tiers untouched.
        if (reply.has("journey")) journey.setTiers(readEach<JourneyTier>(reply, "journey"));
        return true;
    });
    game.the<LoginSteps>().add(59, "features", [&journey](const ServerObjectMap& reply) {
        if (reply.has("features")) journey.setFeatures(readEach<JourneyFeature>(reply, "features"));
        return true;
    });
    game.the<HomeSteps>().add(11, "user journey", [&journey](const ServerObjectMap& reply) {
        journey.setClaims(readEach<UserJourneyTier>(reply, "user_journey"));
        return true;
    });
    // Asked anew on each call, so the answer follows the tiers and claims as they arrive.
    game.the<JourneyTutorial>().hasJourney = [&journey] { return journey.isAvailable(); };
    game.the<MenuJourneyVisual>(); // it listens to the onboarding
    game.the<ViewSlots>().add(MenuSlot::progress, 10, "Journey/JourneyBar");
    game.the<ArrivalSteps>().add(ArrivalStep::Journey, [&logic] { return logic.greet(); });
}
