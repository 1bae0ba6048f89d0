#include "normal_user_game.h"

#include "data/database.h"
#include "data/normal_games.h"
#include "game_actions.h"
#include "game_state_manager.h"
#include "link/analytics.h"
#include "wire/names.h"

static constexpr double finishedDelay = 5; // seconds
static constexpr double expiredDelay = 4;

NormalUserGame::NormalUserGame(Game& game, const UserNormalGame& record, const UserProfileData& opponent)
    : BaseUserGame(game)
    , m_type(record.gameType)
{
    const auto& database = the<Database>();
    const NormalGameData terms = database.get<NormalGamesManager>().get(m_type).value_or(NormalGameData());
    id = record.id;
    gameData = database.get<GameDataManager>().get(terms.gameDataId).value_or(GameData());
    board = terms.gameBoard;
    name = nameOf(m_type);
    this->opponent = opponent;
    playerScores = record.myScores;
    opponentScores = record.opponentScores;
    opponentLastRule = record.lastRulePlayed;
    opponentLastRoll = record.lastRoll;
    gameTurn = record.gameTurn;
    expired = record.expired;
    currentRound = record.currentRound.value_or(Round());
    m_expirationPenalty = terms.expirationPenalty;

    const auto& actions = the<GameActions>();
    connect(&actions, &GameActions::roundReceived, this, [this](const Round& round) {
        currentRound = round;
        emit roundReceived();
    });
    connect(&actions, &GameActions::rollRefused, this, [this](const QString& error) {
        if (error == "not enough gem")
            emit notEnoughGem();
        else
            the<GameStateManager>().resumeGame(id);
    });
    connect(&actions, &GameActions::playRefused, this, [this] { the<GameStateManager>().resumeGame(id); });
    connect(&actions, &GameActions::roundPlayed, this, &NormalUserGame::onRoundPlayed);
    connect(&actions, &GameActions::expiredViewed, this, &NormalUserGame::onExpiredViewed);
}

void NormalUserGame::init()
{
    if (gameTurn == GameTurn::Finished)
        the<GameActions>().finishGame(id);
    else if (expired)
        the<GameActions>().viewExpired(id);
}

void NormalUserGame::rollDice(int heldDice)
{
    the<GameActions>().rollDice(id, heldDice);
}

void NormalUserGame::extraRollDice(int heldDice)
{
    the<GameActions>().extraRollDice(id, heldDice);
}

void NormalUserGame::resetRound()
{
    the<GameActions>().resetRound(id);
}

void NormalUserGame::playRound(int ruleIndex, const RuleScore& score)
{
    the<GameActions>().playRound(id, ruleIndex, score.sent);
}

static MatchResult::Result resultOf(const RoundPlayed& played)
{
    if (played.result == "win") return MatchResult::Win;
    return played.result == "lose" ? MatchResult::Lose : MatchResult::Draw;
}

void NormalUserGame::onRoundPlayed(const RoundPlayed& played)
{
    if (played.nextRound) currentRound = *played.nextRound;
    if (!played.finished) {
        emit turnPassed();
        return;
    }
    the<Analytics>().desingEvent("Game:" + name + ":Finished", played.score);
    emit ended({ .result = resultOf(played),
        .score = played.score,
        .opponentScore = played.opponentScore,
        .opponent = opponent,
        .rewards = played.rewards,
        .delay = finishedDelay,
        .source = name });
}

/** Whoever let the time run out has lost, and pays a penalty. Only a challenge that was never taken up harms nobody. */
void NormalUserGame::onExpiredViewed(const RoundPlayed& played)
{
    the<Analytics>().desingEvent("Game:" + name + ":Expired");
    const bool isMine = isMyTurn();
    const bool isAccepted = hasPlayed(playerScores) && hasPlayed(opponentScores);
    MatchResult::End end { .opponent = opponent,
        .rewards = played.rewards,
        .expired = isMine ? MatchResult::Me : MatchResult::Opponent,
        .delay = expiredDelay,
        .source = name };
    if (m_type == NormalGameType::Normal || isAccepted) {
        end.result = isMine ? MatchResult::Lose : MatchResult::Win;
        end.score = isMine ? -m_expirationPenalty : ScoreSheet(board, playerScores).total();
        end.opponentScore = isMine ? ScoreSheet(board, opponentScores).total() : -m_expirationPenalty;
    }
    emit ended(end);
}
