#include "physical_tournament_result.h"

#include "data/tutorial_controller.h"
#include "data/user_data.h"
#include "engine/motion.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "match/sound_loop.h"
#include "rewards/reward_card.h"
#include "score_threshold_controller.h"
#include "tournaments/board_event.h"
#include "tournaments/tournament_games.h"
#include "tournaments/tournaments_manager.h"

PhysicalTournamentResult::PhysicalTournamentResult()
    : BaseDialog("Solo/SoloResultView")
{
}

void PhysicalTournamentResult::show(Game& game, const End& end)
{
    const bool isFirstGame = game.the<TutorialController>().isPlayingInMainGameplayTutorial();
    game.the<DialogManager>().spawn<PhysicalTournamentResult>(
        DialogShowOption::OnTop, [end, isFirstGame](PhysicalTournamentResult& result) {
            result.end = end;
            result.m_isFirstGame = isFirstGame;
        });
}

void PhysicalTournamentResult::start()
{
    connect(&the<DialogManager>(), &DialogManager::dialogClosed, this, [this](const BaseDialog* dialog) {
        if (dialog != this) return;
        if (end.giveUp) the<Analytics>().desingEvent("Tournament:RewardLeaderBoard:GiveUp:BackToLeaderboard");
        the<Loading>().loadScene("Menu");
    });
    if (const TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(end.tournamentId))
        m_pack = tournament->assetKey();
    if (!end.giveUp && the<ScoreThresholdController>().isReachScore(end.finalScore))
        the<BoardEvent>().noteWin(end.tournamentId);
    if (m_isFirstGame) endFirstGame();
    countingScore();
}

/** Its leaderboard is next, and from now on nothing explains the help with dice. */
void PhysicalTournamentResult::endFirstGame()
{
    the<TutorialController>().changeTutorialState(ServerTutorialStep::Finished);
    for (const char* explained : { "gameplay_restart_round_info", "gameplay_extra_roll_info" })
        the<Preferences>().set(explained, 1);
}

Routine PhysicalTournamentResult::countingScore()
{
    co_await seconds(0.1);
    if (end.finalScore > 0) {
        const SoundLoop sound(game(), "Blob");
        const auto count = [this](int score) {
            m_score = score;
            emit changed();
        };
        co_await Motion::tween(*this, 0, end.finalScore, count, 0.5);
    }
    co_await seconds(1);
    the<AudioManager>().play(isNewBest() ? "Victory" : "OpponentVictory");
    m_decided = true;
    emit changed();
    if (end.tournamentFinished) DialogMessage::show(game(), { .message = "tournament_finished", .title = "sorry" });
    const SoundLoop sound(game(), "Chime");
    co_await until([this] { return !isOpen(); });
}

PlayerCard PhysicalTournamentResult::me() const
{
    return PlayerCard::of(game(), the<UserData>().profile());
}

QVariantList PhysicalTournamentResult::rewards() const
{
    QVariantList cards;
    for (const RewardData& reward : end.rewards)
        cards << QVariant::fromValue(RewardCard::of(game(), reward));
    return cards;
}

Entrance PhysicalTournamentResult::entrance() const
{
    return the<TournamentGames>().entranceOf(end.tournamentId);
}

void PhysicalTournamentResult::onClickReplay()
{
    TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(end.tournamentId);
    if (!tournament || !tournament->isRunning()) {
        DialogMessage::show(game(), { .message = "tournament_finished", .title = "sorry" });
        return;
    }
    const bool forClan = tournament->isClanTournament();
    const Entrance now = entrance();
    const bool isFree = now.free && !(forClan && now.goldenTicketPays);
    if (!the<TournamentGames>().playGame(*tournament, ShopItemType::Tournament_Ticket, forClan ? "Entrance" : "")) return;
    const QString usual = QString("Tournament:RewardLeaderBoard:%1:Restart:").arg(end.giveUp ? "GiveUp" : "");
    const QString event = forClan ? "Tournament:ClanTournament:Restart:" : end.restartEvent;
    the<Analytics>().desingEvent((event.isEmpty() ? usual : event) + (isFree ? "Free" : "PaidGem"));
}
