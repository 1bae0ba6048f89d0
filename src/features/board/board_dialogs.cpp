#include "board_dialogs.h"

#include "data/unix_time.h"
#include "kit/audio_manager.h"
#include "kit/loading.h"
#include "kit/studio_dialog_manager.h"
#include "link/analytics.h"
#include "rewards/reward_card.h"
#include "snake_and_ladder_manager.h"
#include "tournaments/tournaments_manager.h"

static constexpr int panelRanks = 3;

QVariantList boardPrizesUpTo(Game& game, int tournamentId, int lastRank)
{
    const TournamentController* tournament = game.the<TournamentsManager>().getTournamentControllerById(tournamentId);
    QVariantList ranks;
    for (int rank = 1; rank <= lastRank; ++rank) {
        QVariantList cards;
        if (tournament && tournament->hasLeaderboard())
            for (const RewardData& prize : tournament->leaderboard()->rewardManager.item(rank))
                cards << QVariant::fromValue(RewardCard::of(game, prize));
        ranks << QVariant(cards);
    }
    return ranks;
}

BoardDialog::BoardDialog()
    : StudioDialog("Board/BoardDoneView")
{
}

Outcome<bool> BoardDialog::show(Game& game, const QString& description, bool last)
{
    return game.the<StudioDialogManager>().showDialog<BoardDialog>({}, [=](BoardDialog& dialog) {
        dialog.m_description = description;
        dialog.m_last = last;
        dialog.the<AudioManager>().play("Victory");
    });
}

PlayerConeInfoDialog::PlayerConeInfoDialog()
    : StudioDialog("Board/OwnPieceView")
{
}

// ---- the menu's panel

MenuPanelDialog::MenuPanelDialog()
    : StudioDialog("Board/BoardPanelView")
{
}

void MenuPanelDialog::initialize(int tournamentId)
{
    const TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(tournamentId);
    if (!tournament) {
        qCWarning(boardLog, "Snake And Ladder Tournament Controller Is Null But Show Menu Panel");
        return;
    }
    m_endTime = fromUnixTime(tournament->data().finishTime);
    m_prizes = boardPrizesUpTo(game(), tournamentId, panelRanks);
}

void MenuPanelDialog::handleClick()
{
    if (m_endTime.isNull()) {
        qCInfo(boardLog, "Check If user playerd show leaderboard else disable");
        return;
    }
    the<Analytics>().desingEvent("SnakeAndLadder:MenuPopUp:Start");
    the<Loading>().loadScene("SnakeLadder");
}

void MenuPanelDialog::timeIsUp()
{
    qCInfo(boardLog, "Time of tournament end");
}

void MenuPanelDialog::dismiss()
{
    the<Analytics>().desingEvent("SnakeAndLadder:MenuPopUp:Close");
    StudioDialog::dismiss();
}
