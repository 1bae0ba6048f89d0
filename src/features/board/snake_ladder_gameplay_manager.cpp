/*
 * Runs the board scene: it enters a match, prepares the boards for display, and leads back to the
 * menu when the tournament ends. enter() asks for the match, fillGameData() copies the game and
 * its boards out of the catalogue, and showBoard() turns one board into cards. Only then is the
 * roll button initialized, since it reads its cost from the current game. m_leaving is checked
 * after the wait for the match, so an end in the meantime stops the entry. m_current is the board
 * on view, which in eye mode may differ from the one where the piece stands.
 */
#include "snake_ladder_gameplay_manager.h"

#include "board_dialogs.h"
#include "board_tutorial.h"
#include "data/unix_time.h"
#include "kit/loading.h"
#include "kit/message_dialog.h"
#include "kit/route_manager.h"
#include "link/analytics.h"
#include "rewards/reward_card.h"
#include "snake_and_ladder_manager.h"
#include "snake_and_ladder_request_handler.h"
#include "tournaments/tournaments_manager.h"
#include "tutorials/introductions.h"

// Both parts are made here as plain pointers; start() hands their ownership to the game.
SnakeLadderGameplayManager::SnakeLadderGameplayManager()
    : m_players(new PlayerHandler(*this))
    , m_roll(new RollController(*this))
{
}

// ---- in and out

void SnakeLadderGameplayManager::start()
{
    game().add(std::unique_ptr<PlayerHandler>(m_players));
    game().add(std::unique_ptr<RollController>(m_roll));

    // The id is fixed for the scene's life, so a later choice in the manager doesn't change which
    // tournament is watched.
    const int id = the<SnakeAndLadderManager>().tournamentId;
    const auto check = [this, id] {
        const TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(id);
        if (!tournament || !tournament->isRunning()) onTournamentFinished();
    };
    connect(&the<TournamentsManager>(), &TournamentsManager::stateChanged, this, check);
    connect(&the<TournamentsManager>(), &TournamentsManager::initialized, this, check);
    // Asked once at the start too, as the tournament may have ended before the signals were
    // connected.
    check();
    if (!m_leaving) enter();
}

Routine SnakeLadderGameplayManager::enter()
{
    const auto match = co_await the<SnakeAndLadderRequestHandler>().startMatch();
    if (match.restarts || m_leaving) co_return;
    if (match.reply.has("no_active_tournament")) co_return onTournamentFinished();
    // Taken before fillGameData() sets the game. A lost roll enters again, and the tutorial
    // mustn't be added a second time.
    const bool isFirst = size() == 0;
    if (!fillGameData()) {
        leave(match.lost() ? "no_answer" : "board_unavailable");
        co_return;
    }

    emit entered();
    showBoard(ownBoardIndex());
    m_roll->initialize();
    the<Loading>().fadeOut();
    if (isFirst) game().add<BoardTutorial>(std::make_unique<BoardTutorial>(this));
}

/** False when there is no match, or its game is newer than the login that brought the others. */
bool SnakeLadderGameplayManager::fillGameData()
{
    const auto& catalogue = the<SnakeAndLadderManager>();
    const auto* self = the<SnakeAndLadderRequestHandler>().self();
    const auto* tournament = the<TournamentsManager>().getTournamentControllerById(catalogue.tournamentId);
    const auto boards = catalogue.getBoards();
    // Finding the player's board also proves that there is a game, because getBoards() is empty
    // without one. The value() below relies on it.
    if (!self || !tournament || !std::ranges::count(boards, self->boardId, &Snakes::Board::id)) return false;

    m_currentGame = catalogue.getGame().value();
    m_boards = boards;
    m_endTime = fromUnixTime(tournament->data().finishTime);
    m_prizes = boardPrizesUpTo(game(), catalogue.tournamentId, m_currentGame.userLimit);
    m_links.clear();
    for (const Snakes::Board& board : m_boards) {
        QVariantList links;
        for (const Snakes::Cell& cell : catalogue.getBoardCells(board.id)) {
            const bool snake = cell.type == Snakes::CellTypeEnm::snake;
            // `from` is where the piece lands and `to` where it is carried: a snake with its head
            // on 42 and its bottom on 17 gives 42 to 17, a ladder with the same ends 17 to 42.
            const int from = snake ? cell.snakeHead : cell.ladderBottom, to = snake ? cell.snakeBottom : cell.ladderHead;
            if (cell.leadsAway()) links << QVariantMap { { "snake", snake }, { "from", from }, { "to", to } };
        }
        // Wrapped, so that the list goes in as one element per board. Appended bare, its links
        // would be merged into m_links, and a board's index would no longer find them.
        m_links << QVariant(links);
    }
    return true;
}

Routine SnakeLadderGameplayManager::leave(QString message)
{
    // The first call wins. Later ones return at once, so there is one message and one way out.
    if (std::exchange(m_leaving, true)) co_return;
    m_roll->onTournamentEnd();
    co_await nextFrame(); // a scene that is still being made can't open its curtain
    the<Loading>().fadeOut();
    co_await MessageDialog::show(game(), { .messageText = message, .buttons = { { .color = ButtonColor::Red } } });
    the<Loading>().loadScene("Menu");
}

void SnakeLadderGameplayManager::goBack()
{
    the<Analytics>().desingEvent("SnakeAndLadder:InGameButton:CloseButton");
    the<Loading>().loadScene("Menu");
}

// ---- the boards

int SnakeLadderGameplayManager::getBoardIndex(int boardId) const
{
    const auto board = std::ranges::find(m_boards, boardId, &Snakes::Board::id);
    return board == m_boards.end() ? -1 : int(board - m_boards.begin());
}

int SnakeLadderGameplayManager::ownBoardIndex() const
{
    const auto* self = the<SnakeAndLadderRequestHandler>().self();
    // A board that isn't found gives -1, which becomes 0: the first board is shown.
    return self ? std::max(0, getBoardIndex(self->boardId)) : 0;
}

void SnakeLadderGameplayManager::showBoard(int index)
{
    // Indexed by the cell's type, so the order must be that of the enum.
    static const QStringList kinds { "none", "snake", "ladder", "reward", "score" };
    const auto card = [](const QString& kind, int score) { return QVariantMap { { "kind", kind }, { "score", score } }; };
    const auto& catalogue = the<SnakeAndLadderManager>();

    m_current = index;
    // The catalogue lists special cells only, so the board starts out full of plain ones. The
    // indexes written below are within it, because init() has dropped cells beside their boards.
    m_cells = QVariantList(m_currentGame.totalGameSize(), card("none", 0));
    for (const Snakes::Cell& cell : catalogue.getBoardCells(currentBoard().id)) {
        QVariantMap shown = card(kinds[int(cell.type)], cell.score);
        if (const auto reward = catalogue.rewardOf(cell); reward && cell.type == Snakes::CellTypeEnm::reward)
            shown["reward"] = QVariant::fromValue(RewardCard::of(game(), *reward));
        m_cells[cell.index] = shown;
    }
    QVariantMap last = m_cells.last().toMap(); // it may hold a prize, too
    // Kind and score are replaced, other keys stay: a last cell with a reward becomes "final" with
    // the board's final score and still shows its reward.
    last.insert(card("final", currentBoard().finalScore));
    m_cells.last() = last;
    emit boardChanged();
}

void SnakeLadderGameplayManager::nextBoard()
{
    if (hasNextBoard()) showBoard(m_current + 1);
}

void SnakeLadderGameplayManager::previousBoard()
{
    if (m_current > 0) showBoard(m_current - 1);
}

// ---- the bar

void SnakeLadderGameplayManager::eyeMode()
{
    // Not during a throw, as paging would take the board away from under the walking piece.
    // RollController::roll() in turn refuses while eye mode is active.
    if (m_roll->isBusy()) return;
    the<Analytics>().desingEvent("SnakeAndLadder:InGameButton:ViewMode");
    if (BoardTutorial::showEyeMode(game()))
        introduceEyeMode();
    else
        toggleEyeMode();
}

Routine SnakeLadderGameplayManager::introduceEyeMode()
{
    // Eye mode itself is switched on only when the introduction has ended; this flag covers the
    // time until then.
    m_introducing = true;
    emit eyeModeChanged();
    co_await ended(the<Introductions>().introduce("board overview"));
    m_introducing = false;
    toggleEyeMode();
}

void SnakeLadderGameplayManager::toggleEyeMode()
{
    m_eyeModeActive = !m_eyeModeActive;
    emit eyeModeChanged();
    // The player may have paged elsewhere, so leaving eye mode brings back the board with their
    // piece before the next roll.
    if (!m_eyeModeActive) showBoard(ownBoardIndex());
}

void SnakeLadderGameplayManager::showInfo()
{
    the<Analytics>().desingEvent("SnakeAndLadder:InGameButton:Info");
    BoardTutorial::showInfoDialog(game());
}

void SnakeLadderGameplayManager::showPlayer(int userId)
{
    // 0 marks a free slot, which has no profile to open.
    if (userId != 0) the<RouteManager>().open("Profile/" + QString::number(userId));
}
