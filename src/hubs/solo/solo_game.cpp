#include "solo_game.h"

#include "ads/ads.h"
#include "data/database.h"
#include "data/reward_conversion.h"
#include "data/tutorial_controller.h"
#include "data/user_game_data.h"
#include "engine/input_blocker.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/user_request_handler.h"
#include "match/free_games.h"
#include "match/game_state_manager.h"
#include "match/match.h"
#include "match/match_result.h"
#include "score_threshold_controller.h"
#include "tournaments/tournaments_manager.h"

static constexpr double changeDelay = 2; // seconds; the total has counted past the rival's by then

void SoloGame::begin(const Beginning& beginning)
{
    m_tournamentId = beginning.tournamentId;
    const auto* tournament = the<TournamentsManager>().getTournamentControllerById(m_tournamentId);
    id = beginning.record.id;
    gameData = the<Database>().get<GameDataManager>().get(beginning.gameDataId).value_or(GameData());
    currentRound = read<Round>(beginning.record.round).value_or(Round());
    currencyRuleIndexes = beginning.record.currencyRuleIndexes;
    playerSheet = beginning.sheet;
    traits.quits = true;
    traits.playsOn = m_tournamentId && m_tournamentId == the<TutorialController>().hideBackButtonInGameplay;
    traits.isFree = !m_tournamentId;
    traits.experienceFollows = true;
    traits.forClan = tournament && tournament->isClanTournament();
    if (!traits.isFree) traits.origin = MatchOrigin { traits.source(), "EndGame" };

    if (beginning.rival) {
        opponent = beginning.rival->profile;
        opponentSheet = beginning.rival->sheet;
        m_goalScore = opponentSheet->total();
    } else {
        opponentSheet = std::make_shared<ScoreSheet>(playerSheet->board());
        m_goalScore = target();
    }
    if (traits.isFree || !beginning.rival) {
        traits.namesRules = true;
        traits.standIn = { PlayerCard::freeGame(game(), traits.tournament, target() ? "prize_score" : ""), target() };
        opponent.diceCover = -1;
    }

    auto& threshold = the<ScoreThresholdController>();
    threshold.init(*this);
    connect(&threshold, &ScoreThresholdController::surrendered, this, [this] { surrender(); });
    connect(&the<TournamentsManager>(), &TournamentsManager::stateChanged, this, [this, isTold = false](int id) mutable {
        const bool hasResult = the<Match>().state() == Match::Finished; // which shows instead
        if (id > 0 && id == m_tournamentId && !hasResult && !std::exchange(isTold, true)) stopWithTournament();
    });
}

void SoloGame::init()
{
    emit turnBegan();
    if (m_tournamentId > 0) the<ScoreThresholdController>().explainTarget(gameData.id);
}

Routine SoloGame::changeRival(std::optional<SoloRival> next, bool isLast)
{
    const bool tellsLast = isLast && !traits.isFree;
    if (!next && !tellsLast) co_return;
    if (next) m_goalScore = next->sheet->total();
    co_await seconds(changeDelay);
    if (next) {
        opponent = next->profile;
        opponentSheet = next->sheet;
        traits.namesRules = false; // there may have been nobody before
        traits.standIn.reset();
        emit opponentChanged();
        the<AudioManager>().play("SectionBonus");
    }
    emit the<ScoreThresholdController>().announced(tellsLast ? "change_opponent_title_02" : "change_opponent_title");
}

// ---- when a request was lost

void SoloGame::recover(const RequestEnd& end)
{
    if (!end.restarts) lookForGame(end);
}

/** To ask for a game that has ended would buy the next one. So it is asked for only while it is listed. */
Routine SoloGame::lookForGame(RequestEnd lost)
{
    const InputBlock block = the<InputBlocker>().block(this, "the game is looked for", InputBlocker::noLimit);
    const auto list = co_await the<UserRequestHandler>().getUserActiveGames();
    if (list.restarts) co_return;
    if (list && isListed())
        ServerRolledGame::recover(lost);
    else
        leave();
}

bool SoloGame::isListed() const
{
    const auto& unfinished = the<UserGameData>();
    if (m_tournamentId == TournamentsManager::fakeTournamentId) // it never is, but costs nothing
        return playerSheet->firstOpenCell() >= 0;
    if (m_tournamentId) return unfinished.unfinishedGame(*m_tournamentId).has_value();
    const auto& free
        = traits.tournament == TournamentType::Physical ? unfinished.games().freePhysical : unfinished.games().freeDeckGrid;
    return !free.empty();
}

void SoloGame::leave()
{
    the<GameStateManager>().leaveWith("game_end_unanswered", false);
}

// ---- the end

Routine SoloGame::stopWithTournament()
{
    co_await DialogMessage::show(game(), { .message = "tournament_time_finished", .title = "sorry" })->answer();
    the<Loading>().loadScene("Menu");
}

void SoloGame::finish(double delay, PhysicalTournamentResult::End end, bool showAd)
{
    the<UserGameData>().forgetGame(gameData.id, m_tournamentId);
    end.tournamentId = m_tournamentId.value_or(-1);
    emit ended(delay, [this, end, showAd] {
        if (traits.isFree)
            showFreeEnd(end, showAd);
        else
            PhysicalTournamentResult::show(game(), end);
    });
}

/** An ad, if one is wanted and ready, and then the result, which offers another game unless this one was won. */
Routine SoloGame::showFreeEnd(PhysicalTournamentResult::End end, bool showAd)
{
    auto& ads = the<Ads>();
    if (showAd && ads.requestInterstitialAds(Ads::EndFreeGame)) co_await ::ended(ads.showInterstitialAds(Ads::EndFreeGame));

    MatchResult::End result {
        .result = end.giveUp            ? MatchResult::GiveUp
            : end.finalScore < target() ? MatchResult::Lose
                                        : MatchResult::Win,
        .score = end.finalScore,
        .opponentScore = target(),
        .rewards = toChanges(game(), end.rewards),
    };
    result.standIn = PlayerCard::freeGame(game(), traits.tournament);
    if (result.result != MatchResult::Win)
        result.rematch = [&games = the<FreeGames>(), type = gameData.gameType] { games.play(type); };
    MatchResult::show(game(), result);
}
