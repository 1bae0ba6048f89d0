/*
 * Fills the dialog with the names of the offered kinds of match, and starts the match whose name
 * comes back.
 */
#include "free_game_dialog.h"

#include "kit/studio_dialog_manager.h"
#include "match/free_games.h"

FreeGameDialog::FreeGameDialog()
    : StudioDialog("Freegames/FreeGameView")
{
}

void FreeGameDialog::show(Game& game)
{
    if (game.the<DialogManager>().hasAny() || game.the<DialogManager>().isBusy()) return;
    game.the<StudioDialogManager>().showDialog<FreeGameDialog>({}, [&game](FreeGameDialog& dialog) {
        for (GameType type : game.the<FreeGames>().offered())
            dialog.m_kinds << nameOf(type);
    });
}

void FreeGameDialog::play(const QString& kind)
{
    close();
    // The kind has to be a name of a GameType, as value() throws on an empty optional.
    the<FreeGames>().play(fromName<GameType>(kind).value());
}
