#include "install_walkthrough.h"

#include "menu/arrival_steps.h"
#include "walkthrough.h"

void installWalkthrough(Game& game)
{
    auto& walkthrough = game.the<Walkthrough>();
    game.the<ArrivalSteps>().add(ArrivalStep::Onboarding + 1, [&walkthrough] { return walkthrough.processStates(); });
}
