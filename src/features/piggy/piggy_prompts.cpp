/*
 * Decides on arrival whether to open the piggy's dialog unasked; when the time runs out it has the
 * arrival steps run again, which brings greet() its chance to show the last offer.
 */
#include "piggy_prompts.h"

#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "menu/arrival_steps.h"
#include "piggy_dialog.h"
#include "piggy_service.h"

PiggyPrompts::PiggyPrompts(Game& game)
    : Component(game)
{
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] { m_lastChanceShown = false; });
    connect(&the<PiggyService>(), &PiggyService::ended, this, [this] {
        // A dialog already open counts as the last chance, so greet() doesn't ask for another.
        m_lastChanceShown = the<DialogManager>().opened<PiggyDialog>() != nullptr;
        the<ArrivalSteps>().runAgain();
    });
}

Routine PiggyPrompts::greet()
{
    auto& piggy = the<PiggyService>();
    if (piggy.mustShowLastChance() && !m_lastChanceShown)
        m_lastChanceShown = true;
    else if (piggy.mustShowFullAlert())
        piggy.updateFullAlertTime();
    else
        co_return;
    the<DialogManager>().spawnOnce<PiggyDialog>(DialogShowOption::ShowAfterAll);
}
