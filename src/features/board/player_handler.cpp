#include "player_handler.h"

#include "board_design.h"
#include "board_dialogs.h"
#include "data/database.h"
#include "data/localization.h"
#include "data/reward_conversion.h"
#include "data/user_data.h"
#include "kit/audio_manager.h"
#include "kit/player_card.h"
#include "link/analytics.h"
#include "snake_and_ladder_manager.h"
#include "snake_and_ladder_request_handler.h"
#include "snake_ladder_gameplay_manager.h"

#include <numeric>

using BoardTimes = SnakeAndLadderDesignerData;

PlayerHandler::PlayerHandler(SnakeLadderGameplayManager& scene)
    : Component(&scene)
    , m_scene(scene)
{
}

void PlayerHandler::start()
{
    connect(&m_scene, &SnakeLadderGameplayManager::boardChanged, this, [this] { showAll(Placed); });
    connect(&the<SnakeAndLadderRequestHandler>(), &SnakeAndLadderRequestHandler::rivalStateUpdated, this, [this] {
        if (m_scene.size() > 0) showAll(Hopping);
    });
}

/** Look it up anew after each wait: a rival who joins moves the list. */
Snakes::UserSnakeAndLadder& PlayerHandler::self() const
{
    return *the<SnakeAndLadderRequestHandler>().self();
}

bool PlayerHandler::isLocalUserGameFinished() const
{
    return !m_scene.hasNextBoard() && self().position >= m_scene.currentGame().lastCell();
}

// ---- a move

Routine PlayerHandler::onRoll(Snakes::Rolls rolls)
{
    report(rolls);
    const ResourceGrant given = the<UserResourceManager>().grant({}); // what the cells hold, as they are reached
    for (const Snakes::RollResponse& roll : rolls)
        if (roll.earnedCell) m_ahead.push_back(roll.earnedCell->id);
    m_walking = true;
    showPieces(Hopping);
    co_await seconds(BoardTimes::rollDuration);

    const int last = m_scene.currentGame().lastCell();
    for (int die = 0; die < 2; ++die) {
        const Snakes::RollResponse& roll = rolls[size_t(die)];
        if (self().position > last - roll.diceAmount) {
            emit playerDiceState(die, Useless);
            continue;
        }
        emit playerDiceState(die, Usable);
        co_await walk(roll);
        self().score = roll.currentScore;
        self().canEarnReward = roll.canEarnReward;
        showStandings();
        if (roll.earnedCell) collect(*roll.earnedCell, given);
        co_await seconds(BoardTimes::delayBetweenMove);
        emit playerDiceState(die, Used);

        const bool endsTheRoll = roll.isNextBoard || self().position == last;
        if (endsTheRoll) emit playerDiceState(1, Used);
        if (self().position == last) co_await finishBoard();
        if (endsTheRoll) break;
    }
    self().canEarnReward = rolls.back().canEarnReward;
    m_ahead.clear();
    m_walking = false;
    showAll(Hopping);
}

Routine PlayerHandler::walk(Snakes::RollResponse roll)
{
    const int start = std::max(0, self().position), end = start + roll.diceAmount;
    for (int cell = start; cell < end; ++cell) {
        the<AudioManager>().playProgressHit();
        emit stepped(cell);
        moveTo(cell + 1, Hopping);
        co_await seconds(BoardTimes::moveDuration + BoardTimes::extraTime);
    }
    const int arrival = std::clamp(roll.currentPosition, 0, m_scene.currentGame().lastCell());
    if (arrival == end) co_return;

    co_await seconds(BoardTimes::moveDuration + BoardTimes::extraTime);
    if (const auto cell = the<SnakeAndLadderManager>().getCell(roll.currentBoardId, end); cell && cell->leadsAway()) {
        the<AudioManager>().play(cell->type == Snakes::CellTypeEnm::snake ? "SnakeBite" : "LoadingIn");
        emit gained(end);
    }
    moveTo(arrival, Sliding);
    co_await seconds(BoardTimes::slideDuration);
}

void PlayerHandler::moveTo(int cell, Gait gait)
{
    self().position = cell;
    showPieces(gait);
}

void PlayerHandler::collect(const Snakes::UserCell& earned, ResourceGrant prize)
{
    const auto& catalogue = the<SnakeAndLadderManager>();
    std::erase(m_ahead, earned.id);
    if (earned.boardId != m_scene.currentBoard().id || !catalogue.canTakeCell(earned.id, self().userId)) return;
    showOwners();
    const auto cell = catalogue.getCell(earned.boardId, earned.index);
    if (!cell) return;
    if (const auto reward = catalogue.rewardOf(*cell)) prize.changes = { *reward };
    the<UserResourceManager>().applyGrant(prize);
    if (!cell->leadsAway()) emit gained(cell->index);
    the<AudioManager>().play("GetReward");
}

Routine PlayerHandler::finishBoard()
{
    const QString id = QString::number(m_scene.currentBoard().id);
    the<Analytics>().desingEvent("SnakeAndLadder:Boards:BoardComplete_" + id);
    the<Analytics>().progressEvent(ProgressStatus::complete, "SnakeAndLadder", "Board_" + id);
    const auto& texts = the<LocalizationManager>();
    const bool isLast = !m_scene.hasNextBoard();
    const int crossed = m_scene.currentBoardIndex() + 1;
    co_await BoardDialog::show(game(), texts.of(isLast ? "board_game_finished" : "board_changed", { crossed }), isLast);
    if (isLast) co_return;

    self().boardId = m_scene.nextBoardId();
    self().position = 0;
    m_scene.nextBoard();
    co_await seconds(2 * BoardTimes::delayBetweenMove);
}

void PlayerHandler::report(const Snakes::Rolls& rolls) const
{
    auto& analytics = the<Analytics>();
    const auto& catalogue = the<SnakeAndLadderManager>();
    const auto source = ResourceSource::LiveEvents;
    analytics.sinkEvent(Currency::snakeLadderToken, m_scene.currentGame().rollCost, source, "SnakeLadder_RollDice");
    if (self().position == 0 && m_scene.ownBoardIndex() == 0)
        analytics.progressEvent(ProgressStatus::start, "SnakeAndLadder", "Start");

    for (const Snakes::RollResponse& roll : rolls) {
        const auto cell
            = roll.earnedCell ? catalogue.getCell(roll.earnedCell->boardId, roll.earnedCell->index) : std::nullopt;
        if (!cell || cell->type != Snakes::CellTypeEnm::reward) continue;
        analytics.desingEvent(
            QString("SnakeAndLadder:Boards:RewardClaimed:Reward_B%1_G%2").arg(cell->boardId).arg(cell->id));
        if (const auto change = catalogue.rewardOf(*cell)) {
            const RewardData reward = toReward(*change, the<Database>());
            analytics.prepareSourceEvent(reward.type, reward.amount, source, "SnakeLadder_SnLBoards");
        }
    }
}

// ---- what is shown

void PlayerHandler::showAll(Gait gait)
{
    showPieces(gait);
    showOwners();
    showStandings();
}

void PlayerHandler::showPieces(Gait gait)
{
    const auto& users = the<SnakeAndLadderRequestHandler>().allUsers();
    const auto cellOf = [this](const auto& user) { return std::clamp(user.position, 0, m_scene.currentGame().lastCell()); };
    const auto isMine = [this](const auto& user) { return the<UserData>().isMe(user.userId); };
    const auto isShown = [this](const auto& user) { return user.boardId == m_scene.currentBoard().id; };
    const auto rests = [&](const auto& user) { return isShown(user) && !(m_walking && isMine(user)); };

    std::map<int, int> sharing, spots;
    for (const auto& [user, profile] : users)
        sharing[cellOf(user)] += rests(user);
    m_pieces.clear();
    for (const auto& [user, profile] : users) {
        m_pieces << QVariantMap {
            { "shown", isShown(user) },
            { "cell", cellOf(user) },
            { "mine", isMine(user) },
            { "sharing", rests(user) ? sharing[cellOf(user)] : 1 },
            { "spot", rests(user) ? spots[cellOf(user)]++ : 0 },
        };
    }
    m_gait = gait;
    emit piecesChanged();
}

void PlayerHandler::showOwners()
{
    QList<int> owners(m_scene.currentGame().totalGameSize(), -1);
    for (const Snakes::UserCell& cell : the<SnakeAndLadderManager>().takenCells) {
        const bool isHere = cell.boardId == m_scene.currentBoard().id && cell.index >= 0 && cell.index < owners.size();
        if (isHere && !std::ranges::count(m_ahead, cell.id))
            owners[cell.index] = std::max(0, the<SnakeAndLadderRequestHandler>().slotOf(cell.userId));
    }
    if (std::exchange(m_owners, owners) != owners) emit ownersChanged();
}

void PlayerHandler::showStandings()
{
    const auto& users = the<SnakeAndLadderRequestHandler>().allUsers();
    std::vector<size_t> ranked(users.size());
    std::iota(ranked.begin(), ranked.end(), 0);
    std::ranges::stable_sort(ranked, {}, [&users](size_t slot) { return users[slot].rankOrder(); });

    m_standings.clear();
    for (size_t slot = 0; slot < users.size(); ++slot) {
        const auto& [user, profile] = users[slot];
        m_standings << QVariantMap {
            { "userId", user.userId },
            { "card", QVariant::fromValue(PlayerCard::of(game(), profile)) },
            { "score", user.score },
            { "board", m_scene.getBoardIndex(user.boardId) + 1 },
            { "eligible", user.canEarnReward },
            { "mine", the<UserData>().isMe(user.userId) },
            { "place", int(std::ranges::find(ranked, slot) - ranked.begin()) },
        };
    }
    while (m_standings.size() < m_scene.currentGame().userLimit)
        m_standings << QVariantMap { { "userId", 0 }, { "card", QVariant::fromValue(PlayerCard::anonymous()) },
            { "place", int(m_standings.size()) } };
    emit standingsChanged();
}
