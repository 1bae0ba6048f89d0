/*
 * Shows two bubbles in turn, the second only if the first ended with a tap; the routine is held in
 * m_focus, so a new start replaces the one before.
 */
#include "new_user_tutorial_leaderboard.h"

#include "tutorials/tutorial_dialog.h"

Routine NewUserTutorialLeaderboard::focusOwnRow()
{
    const auto end = the<TutorialDialog>().startDialog({
        .text = "new_tutorial_leaderboard",
        .button = "new_tutorial_db_lets_go_explode",
        .light = "leaderboard > own row",
    });
    if (co_await end == TutorialDialog::Tapped) focusBackLeaderboard();
}

void NewUserTutorialLeaderboard::focusBackLeaderboard()
{
    the<TutorialDialog>().startDialog({ .text = "new_tutorial_leaderboard_1", .control = "leaderboard > close" });
}
