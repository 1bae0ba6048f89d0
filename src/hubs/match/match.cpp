#include "match.h"

#include "data/tutorial_controller.h"
#include "data/user_data.h"
#include "engine/after.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "kit/view_url.h"

static constexpr double openingTime = 2; // seconds
static constexpr double noticeTime = 1;

Match::Match(Game& game)
    : Component(game)
    , m_me(new MatchPlayer(game, this))
    , m_opponent(new MatchPlayer(game, this))
    , m_board(new Board(this))
    , m_turn(new PlayerController(game, *m_me, *m_board, this))
    , m_lastMove(new OpponentController(game, *m_opponent, *m_board, this))
{
    connect(this, &Match::gameChanged, this, &Match::wayOutChanged);
    connect(m_lastMove, &OpponentController::stageChanged, this, &Match::markTurn);
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] {
        if (the<Loading>().scene().isEmpty()) leave();
    });
}

Match::~Match() = default;

const MatchTraits& Match::traits() const
{
    static const MatchTraits usual;
    return m_game ? m_game->traits : usual;
}

QUrl Match::boardView() const
{
    return viewUrl(traits().boardView);
}

QUrl Match::footerView() const
{
    return traits().footerView.isEmpty() ? QUrl() : viewUrl(traits().footerView);
}

QUrl Match::overlayView() const
{
    return traits().overlayView.isEmpty() ? QUrl() : viewUrl(traits().overlayView);
}

// ---- in and out

void Match::show(std::shared_ptr<BaseUserGame> game)
{
    m_opening.stop();
    m_opening = open(std::move(game));
}

Routine Match::open(std::shared_ptr<BaseUserGame> game)
{
    co_await until([this] { return !m_turn->isMoving(); });
    if (the<Loading>().isLeaving()) co_return; // the server tells a game's end only once, and here nobody would see it
    const bool isOpening = !m_game && game->opens;
    init(std::move(game));
    if (isOpening)
        setState(Opening);
    else
        m_game->init();

    co_await nextFrame(); // the first picture takes a while: the curtain hides that
    co_await nextFrame();
    the<Loading>().fadeOut();
    if (!isOpening) co_return;
    m_greeting = after(*this, openingTime, [] { });
    co_await ended(m_greeting); // or stopped by a tap
    m_game->init();
}

void Match::init(std::shared_ptr<BaseUserGame> game)
{
    m_next.stop();
    m_stuck = false;
    m_game = std::move(game);
    m_board->init(m_game->playerSheet->board());
    m_board->setBattlePassRules(m_game->currencyRuleIndexes);
    showPlayer();
    m_lastMove->init(*m_game);
    m_turn->init(*m_game);
    m_turn->rest(); // until the kind says whose turn it is

    const BaseUserGame* kind = m_game.get();
    connect(kind, &BaseUserGame::turnBegan, this, [this] { goOn(beginTurn()); });
    connect(kind, &BaseUserGame::turnPassed, this, [this](double delay) { goOn(endTurn(OpponentTurn, delay)); });
    connect(kind, &BaseUserGame::turnAnnounced, this,
        [this](bool isPlayers) { goOn(announceTurn(isPlayers ? MyTurn : OpponentTurn)); });
    connect(kind, &BaseUserGame::opponentMoved, m_lastMove, &OpponentController::play);
    connect(kind, &BaseUserGame::opponentChanged, this, [this, kind] {
        m_lastMove->change(*kind);
        emit gameChanged();
    });
    connect(kind, &BaseUserGame::roundRefused, this, [this](bool notEnoughGem) { setStuck(!notEnoughGem); });
    connect(kind, &BaseUserGame::roundReceived, this, [this] { setStuck(false); });
    connect(kind, &BaseUserGame::playerOverruled, this, [this] {
        m_turn->rest();
        showPlayer();
    });
    connect(kind, &BaseUserGame::closed, this, [this] { goOn(endTurn(Finished, 0)); });
    connect(kind, &BaseUserGame::ended, this,
        [this](double delay, const std::function<void()>& showResult) { goOn(finish(delay, showResult)); });
    emit gameChanged();
}

void Match::showPlayer()
{
    m_me->init(the<UserData>().profile(), m_game->playerSheet);
    m_board->showPlayer(m_me->sheet());
}

void Match::leave()
{
    m_opening.stop();
    m_next.stop();
    if (!m_game) return;
    m_me->stop();
    m_opponent->stop();
    m_turn->rest();
    m_lastMove->stop();
    if (traits().playsOn) the<TutorialController>().hideBackButtonInGameplay.reset();
    m_game.reset();
    emit gameChanged();
    setState(Preparing);
}

bool Match::canQuit() const
{
    return !the<TutorialController>().isPlayingInMainGameplayTutorial();
}

bool Match::canLeave() const
{
    return m_stuck || (canQuit() && !traits().playsOn);
}

void Match::setBackLocked(bool locked)
{
    if (std::exchange(m_backLocked, locked) != locked) emit wayOutChanged();
}

void Match::setStuck(bool stuck)
{
    if (std::exchange(m_stuck, stuck) != stuck) emit wayOutChanged();
}

void Match::back()
{
    if (!canLeave() || backLocked()) return;
    if (m_state == Finished && m_next.running()) return; // the result is about to show
    if (m_game && m_game->holdsBack()) return;
    the<Loading>().loadScene(traits().backScene);
}

// ---- whose turn it is

/** What the kind has said last is what happens. */
void Match::goOn(const Routine& next)
{
    m_next.stop();
    m_next = next;
}

Routine Match::beginTurn()
{
    if (m_turn->isMoving()) co_await until([this] { return !m_turn->isMoving(); });
    setState(MyTurn);
    m_turn->begin();
}

Routine Match::endTurn(State state, double delay)
{
    m_turn->end();
    if (delay > 0) co_await seconds(delay);
    setState(state);
}

Routine Match::announceTurn(State state)
{
    m_turn->end();
    setState(state, true);
    if (state != MyTurn) co_return; // the opponent's is told as long as it lasts
    co_await seconds(noticeTime);
    m_notice.clear();
    emit stateChanged();
}

Routine Match::finish(double delay, std::function<void()> showResult)
{
    const InputBlock block = the<InputBlocker>().block(this, "the result comes");
    m_turn->end();
    setState(Finished);
    co_await seconds(delay);
    showResult();
}

void Match::setState(State state, bool pausing)
{
    m_state = state;
    m_pausing = pausing;
    m_notice = state == OpponentTurn ? "opp_turn" : pausing ? "player_turn" : "";
    emit stateChanged();
    markTurn();
}

void Match::markTurn()
{
    const bool isPlayed = (m_state == MyTurn || m_state == OpponentTurn) && !m_pausing;
    const bool isReplay = m_lastMove->stage() == OpponentController::Showing && !traits().hurries; // there a clock tells
    const bool isMine = m_state == MyTurn && !isReplay;
    m_me->setOnTurn(isPlayed && isMine);
    m_opponent->setOnTurn(isPlayed && !isMine);
}

void Match::onClickedAvatar()
{
    if (m_opponent->isSearching())
        DialogMessage::show(game(), { .message = "searching_info", .title = "wait" });
    else if (!m_opponent->profile().isGameCharacter() && canQuit()) // a newcomer stays in the first match
        the<RouteManager>().open("Profile/" + QString::number(m_opponent->profile().id));
}
