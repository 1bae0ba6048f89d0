#include "match.h"

#include "data/user_data.h"
#include "engine/after.h"
#include "game_actions.h"
#include "game_state_manager.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/service.h"
#include "normal_user_game.h"

static constexpr double patience = 20; // seconds for the server to open a match
static constexpr double openingTime = 2;
static constexpr double passingTime = 1;

Match::Match(Game& game)
    : Component(game)
    , m_me(new MatchPlayer(game, this))
    , m_opponent(new MatchPlayer(game, this))
    , m_board(new Board(this))
    , m_turn(new PlayerController(game, *m_me, *m_board, this))
    , m_lastMove(new OpponentController(game, *m_opponent, *m_board, this))
    , m_games(new NormalMatchGames(game, this))
{
    connect(m_lastMove, &OpponentController::stageChanged, this, &Match::markTurn);
    connect(&the<Loading>(), &Loading::sceneChanged, this, &Match::sceneChanged);
    connect(&the<GameActions>(), &GameActions::gameReceived, this,
        [this](const UserNormalGame& record, const UserProfileData& opponent) {
            if (the<Loading>().sceneName() != "MainGameplay") return;
            m_opening.stop();
            m_opening = open(std::make_shared<NormalUserGame>(this->game(), record, opponent));
        });
}

Match::~Match() = default;

// ---- in and out

void Match::sceneChanged()
{
    leave();
    const auto& loading = the<Loading>();
    if (loading.scene().isEmpty() || loading.sceneName() != "MainGameplay") return;
    the<GameStateManager>().requestGameData();
    m_waiting = after(*this, patience, [this] { the<Service>().unexpectedError("open_match_error:", "no answer"); });
}

void Match::leave()
{
    m_opening.stop();
    m_waiting.stop();
    if (!m_game) return;
    m_me->stop();
    m_opponent->stop();
    m_turn->rest();
    m_lastMove->stop();
    m_games->hide();
    m_game.reset();
    setState(Preparing);
}

void Match::back()
{
    the<Loading>().loadScene("Menu");
}

bool Match::isShowing(GameType type, int id) const
{
    return m_game && m_game->gameData.gameType == type && m_game->id == id;
}

/** The server tells of a match: one to enter, or the one on the screen as it is now. */
Routine Match::open(std::shared_ptr<BaseUserGame> game)
{
    co_await until([this] { return !m_turn->isMoving(); });
    const bool isOpening = !m_game && game->isNew() && !game->isOver();
    init(std::move(game));
    if (isOpening)
        setState(Opening);
    else
        goOn();

    co_await nextFrame(); // the first picture takes a while: the curtain hides that
    co_await nextFrame();
    the<Loading>().fadeOut();
    if (!isOpening) co_return;
    co_await seconds(openingTime);
    goOn();
}

void Match::init(std::shared_ptr<BaseUserGame> game)
{
    m_waiting.stop();
    m_games->hide();
    const bool isNews = !m_game || m_game->opponentScores != game->opponentScores;
    m_game = std::move(game);
    connect(m_game.get(), &BaseUserGame::turnPassed, this, &Match::passTurn);
    connect(m_game.get(), &BaseUserGame::ended, this, [this](const MatchResult::End& end) { m_waiting = finish(end); });

    m_board->init(m_game->board);
    m_me->init(the<UserData>().profile(), ScoreSheet(m_game->board, m_game->playerScores));
    m_board->showPlayer(m_me->sheet());
    m_lastMove->init(*m_game, isNews);
    m_turn->init(*m_game);
}

// ---- whose turn it is

void Match::goOn()
{
    if (m_game->isOver()) {
        setState(Finished);
        m_turn->rest();
    } else if (m_game->isMyTurn()) {
        setState(MyTurn);
        m_turn->begin();
    } else {
        setState(OpponentTurn);
        m_turn->rest();
        m_games->requestGamesList();
    }
    m_lastMove->play();
    m_game->init();
}

/** The player's play has arrived. */
void Match::passTurn()
{
    m_games->requestGamesList();
    m_waiting = after(*this, passingTime, [this] { setState(OpponentTurn); });
}

Routine Match::finish(MatchResult::End end)
{
    setState(Finished);
    co_await seconds(end.delay);
    the<DialogManager>().spawn<MatchResult>(DialogShowOption::OnTop, [end](MatchResult& result) { result.end = end; });
}

void Match::setState(State state)
{
    m_state = state;
    emit stateChanged();
    markTurn();
}

void Match::markTurn()
{
    const bool isReplay = m_lastMove->stage() == OpponentController::Showing;
    m_me->setOnTurn(m_state == MyTurn && !isReplay);
    m_opponent->setOnTurn(m_state == OpponentTurn || (m_state == MyTurn && isReplay));
}

void Match::onClickedAvatar()
{
    if (m_opponent->isSearching()) DialogMessage::show(game(), { .message = "searching_info", .title = "wait" });
}
