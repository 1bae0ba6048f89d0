/*
 * Carries one deck grid game from the server's start reply to its result. Each card goes to the
 * server in play, and the reply brings the next round, perhaps a rival, and then the next turn, a
 * zero or the end. A zero opens the ReviveDialog, whose two signals lead back to continueGame or
 * exitGame. A finished card and an accepted exit meet in finishGame.
 */
#include "deck_grid_user_game.h"

#include "deck_grid_board_controller.h"
#include "engine/input_blocker.h"
#include "link/analytics.h"
#include "revive_dialog.h"

static constexpr double reviveDelay = 2.5; // seconds
static constexpr double delayAfterPlay = 5; // until the result: the last doors close meanwhile
static constexpr double delayAfterExit = 2;

DeckGridUserGame::DeckGridUserGame(Game& game, const DeckGridGameData& grid, const DeckGridStart& start)
    : SoloGame(game, DeckGridRequestHandler::diceTerms())
    , m_sheet(std::make_shared<DeckSheet>(grid.gameBoard, start.own.scores, start.own.ruleModifiers))
    , m_reviveCount(start.own.reviveCount)
{
    // Reads the grid from m_sheet, so that sheet has to exist before any rival's.
    const auto rivalSheet = sheetOf(start.goal);
    traits.boardView = "Deckgrid/DeckGridBoard";
    traits.footerView = "Deckgrid/ReviveView";
    traits.tournament = TournamentType::DeckGrid;
    traits.guides = false;
    traits.spendingSource = ResourceSource::Solitaire;
    begin({ grid.gameDataId, start.isFree ? std::nullopt : grid.tournamentId, start.own, m_sheet,
        SoloRival { start.goal, rivalSheet } });
    opens = !m_sheet->failedDeck(); // also a game that goes on, as its rival may be another; a revive comes first

    the<DeckGridBoardController>().init(m_sheet, rivalSheet, start.isFree);
    the<ReviveDialog>().hide();
    // With `this` as the context both connections end with the game, so a later game's clicks
    // don't reach it.
    connect(&the<ReviveDialog>(), &ReviveDialog::clickContinue, this, [this] { continueGame(); });
    connect(&the<ReviveDialog>(), &ReviveDialog::clickExit, this, [this] { exitGame(false); });
}

void DeckGridUserGame::init()
{
    // A game that stopped at a zero has no turn to begin: it goes straight to the revive offer,
    // and SoloGame::init is left out.
    if (m_sheet->failedDeck())
        zeroPlayed();
    else
        SoloGame::init();
}

void DeckGridUserGame::refresh()
{
    the<DeckGridGameManager>().refresh(tournamentId());
}

std::shared_ptr<DeckSheet> DeckGridUserGame::sheetOf(const DeckGridNextGoalData& goal) const
{
    // A rival's modifiers go in as the fourth argument, with the third empty; the player's own
    // sheet gets its modifiers as the third.
    return std::make_shared<DeckSheet>(m_sheet->grid(), goal.scores, RuleModifiers(), goal.ruleModifiers);
}

// ---- a card

Routine DeckGridUserGame::play(int ruleIndex, RuleScore score)
{
    const DeckGridGameBoard& board = m_sheet->grid();
    the<DeckGridBoardController>().rulePlay(ruleIndex, score);
    // The server wants the deck and the place within it: with decks of 5 cards, rule 12 is index
    // 12 % 5 = 2.
    const auto played = co_await DeckGridRequestHandler(game()).playRound(
        id, { board.ruleIndexToDeckIndex(ruleIndex), ruleIndex % board.deckLength(), score.sent, goalScore() });
    // A reply that lets the game go on although the sheet is full is handled like a refusal, as no
    // card would be left for another turn.
    if (!played || (!played->finished && m_sheet->isCleared())) co_return recover(played);

    currentRound = read<Round>(played->round).value_or(currentRound.next());
    std::optional<SoloRival> next;
    if (played->nextGoal) {
        const auto sheet = sheetOf(*played->nextGoal);
        the<DeckGridBoardController>().loadOpponentScores(sheet);
        next = { *played->nextGoal, sheet };
    }
    changeRival(next, played->sameNextGoal);
    // The end is tested before the zero, so a last card that earns nothing finishes the game and
    // offers no revive.
    if (played->finished)
        finishGame(played->finish, played->tournamentFinished, delayAfterPlay);
    else if (played->zeroPlayed)
        zeroPlayed();
    else
        emit turnBegan();
}

// ---- after a zero

Routine DeckGridUserGame::zeroPlayed()
{
    const DeckGridGameBoard& board = m_sheet->grid();
    // Held until the routine returns, so that no input gets in between the zero and the open
    // dialog.
    const InputBlock block = the<InputBlocker>().block(this, "a revive is about to be offered");
    co_await seconds(reviveDelay);
    the<ReviveDialog>().show(board.reviveCost(m_reviveCount).value_or(0), board.revivesLeft(m_reviveCount));
}

Routine DeckGridUserGame::continueGame()
{
    // Read before the count goes up, so it is the same price that zeroPlayed gave the dialog.
    const int reviveCost = m_sheet->grid().reviveCost(m_reviveCount).value_or(0);
    const auto revived = co_await DeckGridRequestHandler(game()).revive(reviveCost);
    if (!revived) co_return recover(revived);

    // Counts only what the server has accepted; the analytics therefore get 1 for the first
    // revive.
    ++m_reviveCount;
    const QString event = QString("Tournament:%1:RevivePopUp:").arg(nameOf(traits.source()));
    if (reviveCost > 0) {
        the<Analytics>().desingEvent(event + "ReviveTurnIndex", m_reviveCount);
        the<Analytics>().sinkEvent(Currency::gem, reviveCost, traits.source(), "Revive");
    } else {
        the<Analytics>().desingEvent(event + "Free");
    }
    // The sheet has to be out of its failed state before the board and the new turn look at it.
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
    // A refusal that restarts the game needs nothing more here; after any other failure the player
    // has to be taken out.
    if (exit)
        finishGame(exit->finish, false, delayAfterExit);
    else if (!exit.restarts)
        leave();
}

void DeckGridUserGame::finishGame(const DeckGridFinishGameData& told, bool tournamentFinished, double delay)
{
    // Needed for a game that ends with a card; after exitGame it is the second call.
    the<DeckGridBoardController>().onExit();
    finish(delay,
        { .finalScore = told.finalScore,
            .highScore = told.lastHightScore,
            .rewards = RewardData::initRewards(told.rewards),
            .tournamentFinished = tournamentFinished,
            .giveUp = told.isGiveUp,
            .restartEvent = "Tournament:Solitaire:Restart:" },
        told.showAd);
}
