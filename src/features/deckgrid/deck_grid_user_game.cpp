#include "deck_grid_user_game.h"

#include "data/database.h"
#include "deck_grid_board_controller.h"
#include "engine/input_blocker.h"
#include "kit/audio_manager.h"
#include "link/analytics.h"
#include "match/game_state_manager.h"
#include "revive_dialog.h"
#include "solo/free_solo_game.h"
#include "solo/score_threshold_controller.h"
#include "solo/solo_game_end.h"
#include "tournaments/tournaments_manager.h"

static constexpr double reviveDelay = 2.5; // seconds
static constexpr double goalDelay = 1.5; // the header turns over together with the rival's cards
static constexpr double delayAfterPlay = 5; // until the result: the last doors close meanwhile
static constexpr double delayAfterExit = 2;

DeckGridUserGame::DeckGridUserGame(Game& game, const DeckGridGameData& grid, const DeckGridStart& start)
    : ServerRolledGame(game, DeckGridRequestHandler::diceTerms())
    , m_grid(grid)
    , m_sheet(std::make_shared<DeckSheet>(grid.gameBoard, start.own.scores, start.own.ruleModifiers))
    , m_reviveCount(start.own.reviveCount)
{
    const TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(grid.tournamentId);
    const auto rivalSheet = sheetOf(start.goal);
    id = start.own.id;
    gameData = the<Database>().get<GameDataManager>().get(grid.gameDataId).value_or(GameData());
    traits.boardView = "Deckgrid/DeckGridBoard";
    traits.footerView = "Deckgrid/ReviveView";
    traits.tournament = TournamentType::DeckGrid;
    traits.quits = true;
    traits.allowsChallenge = false;
    traits.guides = false;
    traits.spendingSource = ResourceSource::Solitaire;
    traits.forClan = tournament && tournament->isClanTournament();
    currentRound = read<Round>(start.own.round).value_or(Round());
    playerSheet = m_sheet;
    currencyRuleIndexes = start.own.currencyRuleIndexes;
    opponent = start.goal;
    opponentSheet = rivalSheet;
    m_goalScore = rivalSheet->total();
    opens = !m_sheet->failedDeck(); // also a game that goes on, as its rival may be another; a revive comes first
    if (start.isFree) playAgainstTarget(*this, TournamentType::DeckGrid);

    the<DeckGridBoardController>().init(m_sheet, rivalSheet, start.isFree);
    the<ScoreThresholdController>().init(*this);
    if (!start.isFree) stopWithTournament(*this, grid.tournamentId);
    the<ReviveDialog>().hide();
    connect(&the<ScoreThresholdController>(), &ScoreThresholdController::surrendered, this, [this] { exitGame(true); });
    connect(&the<ReviveDialog>(), &ReviveDialog::clickContinue, this, [this] { continueGame(); });
    connect(&the<ReviveDialog>(), &ReviveDialog::clickExit, this, [this] { exitGame(false); });
}

void DeckGridUserGame::init()
{
    if (m_sheet->failedDeck())
        zeroPlayed();
    else
        emit turnBegan();
    if (!traits.isFree) the<ScoreThresholdController>().explainTarget(m_grid.tournamentId);
}

void DeckGridUserGame::refresh()
{
    the<DeckGridGameManager>().refresh(traits.isFree ? std::nullopt : std::optional(m_grid.tournamentId));
}

// ---- a card

Routine DeckGridUserGame::play(int ruleIndex, RuleScore score)
{
    const DeckGridGameBoard& board = m_grid.gameBoard;
    the<DeckGridBoardController>().rulePlay(ruleIndex, score);
    const auto played = co_await DeckGridRequestHandler(game()).playRound(
        id, { board.ruleIndexToDeckIndex(ruleIndex), ruleIndex % board.deckLength(), score.sent, m_goalScore });
    const bool mayHaveEnded = m_sheet->isCleared() || (m_sheet->failedDeck() && !board.reviveCost(m_reviveCount));
    if (played.lost() && !played.restarts && mayHaveEnded) { // to ask for a game that has ended would buy a new one
        the<GameStateManager>().leaveWith("move_unanswered", false);
        co_return;
    }
    if (!played) co_return recover(played);

    currentRound = read<Round>(played->round).value_or(currentRound.next());
    if (played->finished)
        finishGame(played->finish, played->tournamentFinished, delayAfterPlay);
    else if (played->zeroPlayed)
        zeroPlayed();
    else
        emit turnBegan();
    if (!traits.isFree && (played->nextGoal || played->sameNextGoal)) updateUserGoal(played->nextGoal, played->sameNextGoal);
}

std::shared_ptr<DeckSheet> DeckGridUserGame::sheetOf(const DeckGridNextGoalData& goal) const
{
    return std::make_shared<DeckSheet>(m_grid.gameBoard, goal.scores, RuleModifiers(), goal.ruleModifiers);
}

Routine DeckGridUserGame::updateUserGoal(std::optional<DeckGridNextGoalData> goal, bool isLast)
{
    const auto sheet = goal ? sheetOf(*goal) : nullptr;
    if (goal) {
        m_goalScore = sheet->total();
        the<DeckGridBoardController>().loadOpponentScores(sheet);
    }
    co_await seconds(goalDelay);
    if (goal) {
        opponent = *goal;
        opponentSheet = sheet;
        emit opponentChanged();
        the<AudioManager>().play("SectionBonus");
    }
    emit the<ScoreThresholdController>().announced(isLast ? "change_opponent_title_02" : "change_opponent_title");
}

// ---- after a zero

Routine DeckGridUserGame::zeroPlayed()
{
    const DeckGridGameBoard& board = m_grid.gameBoard;
    const InputBlock block = the<InputBlocker>().block(this, "a revive is about to be offered");
    co_await seconds(reviveDelay);
    the<ReviveDialog>().show(board.reviveCost(m_reviveCount).value_or(0), board.revivesLeft(m_reviveCount));
}

Routine DeckGridUserGame::continueGame()
{
    const int reviveCost = m_grid.gameBoard.reviveCost(m_reviveCount).value_or(0);
    const auto revived = co_await DeckGridRequestHandler(game()).revive(reviveCost);
    if (!revived) co_return recover(revived);

    ++m_reviveCount;
    const QString event = QString("Tournament:%1:RevivePopUp:").arg(nameOf(traits.source()));
    if (reviveCost > 0) {
        the<Analytics>().desingEvent(event + "ReviveTurnIndex", m_reviveCount);
        the<Analytics>().sinkEvent(Currency::gem, reviveCost, traits.source(), "Revive");
    } else {
        the<Analytics>().desingEvent(event + "Free");
    }
    m_sheet->revive();
    the<DeckGridBoardController>().onRevive();
    emit turnBegan();
}

// ---- the end

Routine DeckGridUserGame::exitGame(bool isSurrender)
{
    the<ReviveDialog>().hide();
    the<DeckGridBoardController>().onExit();
    the<Analytics>().desingEvent("Tournament:Solitaire:RevivePopUp:QuitRulesPlayed", m_sheet->rulesPlayedCount());
    const auto exit = co_await DeckGridRequestHandler(game()).exitGame(isSurrender);
    if (exit)
        finishGame(exit->finish, false, delayAfterExit);
    else if (!exit.restarts)
        the<GameStateManager>().leaveWith("move_unanswered", false);
}

void DeckGridUserGame::finishGame(const DeckGridFinishGameData& finish, bool tournamentFinished, double delay)
{
    const PhysicalTournamentResult::End end {
        .tournamentId = m_grid.tournamentId,
        .finalScore = finish.finalScore,
        .highScore = finish.lastHightScore,
        .rewards = RewardData::initRewards(finish.rewards),
        .tournamentFinished = tournamentFinished,
        .giveUp = finish.isGiveUp,
        .restartEvent = "Tournament:Solitaire:Restart:",
    };
    the<DeckGridBoardController>().onExit();
    endSoloGame(*this, delay, end, finish.showAd);
}
