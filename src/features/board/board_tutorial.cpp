#include "board_tutorial.h"

#include "board_dialogs.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/studio_dialog_manager.h"
#include "pages/tutorial_info_dialog.h"
#include "snake_and_ladder_manager.h"
#include "snake_and_ladder_request_handler.h"

static constexpr char boardTutorialKey[] = "SNAKE_AND_LADDER_TUTORIAL_KEY";

void BoardTutorial::initData(Game& game)
{
    if (!game.the<Preferences>().has(boardTutorialKey)) game.the<Preferences>().set<int>(boardTutorialKey, SeeInfo);
}

bool BoardTutorial::showEyeMode(Game& game)
{
    auto& preferences = game.the<Preferences>();
    if (preferences.get<int>(boardTutorialKey) != SeeEyeMode) return false;
    preferences.set<int>(boardTutorialKey, Finished);
    return true;
}

Outcome<bool> BoardTutorial::showInfoDialog(Game& game)
{
    return TutorialInfoDialog::show(game, "snake_and_ladder",
        { { "token_snake", "board_info_tokens" }, { "board_box", "board_info_moves" }, { "gift", "board_info_cells" },
            { "cup_1", "board_info_ranks" } },
        "snake_and_ladder_info_seen");
}

Routine BoardTutorial::greet()
{
    auto& preferences = the<Preferences>();
    if (preferences.get<int>(boardTutorialKey) == SeeInfo) {
        co_await showInfoDialog(game());
        preferences.set<int>(boardTutorialKey, SeeEyeMode);
    }
    const QString seen = "player_cone_seen", key = seen + QString::number(the<SnakeAndLadderManager>().tournamentId);
    if (preferences.has(key)) co_return;
    preferences.set(key, seen);
    const int slot = the<SnakeAndLadderRequestHandler>().slotOf(the<UserData>().userID());
    the<StudioDialogManager>().showDialog<PlayerConeInfoDialog>({}, [slot](PlayerConeInfoDialog& it) { it.slot = slot; });
}
