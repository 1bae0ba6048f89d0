/*
 * Ties the onboarding to two moments: each login runs begin(), which sets the step to start from,
 * and the menu's arrival plays greet().
 */
#include "install_newuser.h"

#include "link/reply_steps.h"
#include "menu/arrival_steps.h"
#include "new_user_tutorial_controller.h"

void installNewuser(Game& game)
{
    auto& onboarding = game.the<NewUserTutorialController>();
    game.the<LoginSteps>().add(62, "new user", [&onboarding](const ServerObjectMap&) {
        onboarding.begin();
        return true;
    });
    game.the<ArrivalSteps>().add(ArrivalStep::Onboarding, [&onboarding] { return onboarding.greet(); });
}
