/*
 * Registers the loading scene, adds a login step for the tutorial and creates two components by
 * asking for them.
 */
#include "install_start.h"

#include "data/local_notifications.h"
#include "data/main_tutorial_manager.h"
#include "data/server_variables.h"
#include "kit/loading.h"
#include "link/reply_steps.h"
#include "start_up.h"

void installStart(Game& game)
{
    game.the<Loading>().addScene("Loading", "Start/LoadingScene");

    // Number 35 puts it behind step 4, which stores the variables read here. A missing variable
    // counts as 0.
    game.the<LoginSteps>().add(35, "tutorial", [&game](const ServerObjectMap&) {
        const bool isNewTutorialActive = game.the<ServerVariables>().getValue("tutorial_new_onboarding", 0) == 1;
        game.the<MainTutorialManager>().setTutorialState(isNewTutorialActive);
        return true;
    });
    game.the<LocalNotificationManager>(); // the player is back, however far this start gets: no reminder is due
    game.the<StartUp>();
}
