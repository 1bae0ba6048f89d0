#include "level_game.h"

#include "data/database.h"
#include "data/local_notifications.h"
#include "data/resource_manager.h"
#include "engine/preferences.h"
#include "engine/random.h"
#include "kit/dialog_message.h"
#include "level_games.h"
#include "link/analytics.h"
#include "match/board_modifiers.h"
#include "match/game_state_manager.h"
#include "match/match_end.h"
#include "match/match_result.h"
#include "wire/json.h"

static constexpr double levelResultDelay = 2; // seconds

static std::vector<ResourceChange> rewardsOfLevel(Game& game, const LevelRoundPlayed& played)
{
    return game.the<Database>().get<ResourceManager>().newChanges(played.rewards);
}

static void bookLevelEnd(Game& game, const LevelRoundPlayed& played, const ServerObjectMap&)
{
    if (!played.finished) return;
    game.the<UserGameData>().forgetLevel(int(played.type));
    const LevelMode mode = LevelMode::of(game, played.type);
    const QString outcome = played.passed() ? "Win" : "Lose", level = QString::number(played.level);
    mode.report(game, outcome);
    mode.report(game, "Levels:" + outcome + ':' + level);
    if (!played.passed())
        game.the<LocalNotificationManager>().setTournamentLocalNotification(mode.type, mode.terms.ticketGeneration);

    bookMatchEnd(game, rewardsOfLevel(game, played), played.piggy);
}

static const Command<LevelRoundPlayed> roundPlayedTournament {
    {
        .handler = "Tournament",
        .name = "RoundPlayedTournament",
        .errorPrefix = "tournament_round_played_error:",
        .sendsUserId = true,
        .wait = Wait::Block,
        .tellsLoss = false,
        .pays = true,
    },
    bookLevelEnd,
};

/** Nobody waits for these: the dice go on while the server takes the gems. */
static Command<> levelHelp(const QString& name, const QString& errorPrefix)
{
    return { {
        .handler = "Tournament",
        .name = name,
        .errorPrefix = errorPrefix,
        .sendsUserId = true,
        .pays = true,
        .repeats = true,
    } };
}

RuleModifiers LevelGame::modifiersOfSide(const UserThresholdGame& record, int side)
{
    const QJsonArray list = QJsonDocument::fromJson(record.ruleModifiers.toUtf8())[side].toArray();
    return ruleModifierStringToList(QJsonDocument(list).toJson()).value_or(RuleModifiers());
}

LevelGame::LevelGame(Game& game, const LevelMode& mode, const UserThresholdGame& record, const GameBoard& board)
    : BaseUserGame(game)
    , m_mode(mode)
    , m_level(record.level)
    , m_sheet(std::make_shared<ModifiedSheet>(
          board, prepareScores(record.score).value_or(std::vector<int>()), modifiersOfSide(record, 0)))
{
    id = record.id;
    gameData = m_mode.gameData;
    traits = { .boardView = "Match/ModifiedBoard",
        .tournament = m_mode.type,
        .level = m_level,
        .spendingSource = m_mode.source,
        .spendingPrefix = QString("Level_%1_").arg(m_level),
        .origin = MatchOrigin { m_mode.source, QString("Level_%1").arg(m_level) } };
    playerSheet = m_sheet;
    currencyRuleIndexes = record.currencyRuleIndexes;
    the<BoardModifiers>().showPlayer(*m_sheet);

    const QJsonObject saved = QJsonDocument::fromJson(the<Preferences>().get<QString>(roundKey()).toUtf8()).object();
    m_roundData = read<RoundData>(fromJson(saved)).value_or(RoundData());
    keepRound();
}

// ---- the turn

QString LevelGame::roundKey() const
{
    return QString("round_data_v2_%1_%2").arg(id).arg(int(m_mode.type));
}

/** The device remembers the turn as it stands, but never the roll that is drawn for it here. */
void LevelGame::keepRound()
{
    the<Preferences>().set(roundKey(), QString::fromUtf8(toJsonText(m_roundData.wrapToServerObject())));
    m_roundData.nextRoll = RoundData::generateNextRoll(the<Random>());
    currentRound = m_roundData.round();
}

Price LevelGame::inGems(int price) const
{
    return { the<UserResourceManager>().gem, price };
}

void LevelGame::rollDice(int heldDice)
{
    m_roundData.onRoll(heldDice);
    keepRound();
    emit roundReceived();
}

void LevelGame::extraRollDice(int heldDice, int price)
{
    if (m_roundData.freeRollUsed)
        ask(game(), levelHelp("ExtraRollTournament", "tournament_extra_roll_error:"), keys(), inGems(price));
    rollDice(heldDice);
}

void LevelGame::resetRound(int price)
{
    ask(game(), levelHelp("RestartRoundTournament", "tournament_restart_round_error:"), keys(), inGems(price));
    m_roundData.onResetRound();
    keepRound();
    emit roundReceived();
}

Routine LevelGame::play(int ruleIndex, int score)
{
    m_roundData.onRoundPlayed();
    keepRound();
    const auto played = co_await ask(game(), roundPlayedTournament, keys().put("index", ruleIndex).put("score", score));
    if (played.restarts) co_return;
    if (!played && m_sheet->openCells() == 0) { // to ask for a level that has ended would buy the next
        the<UserGameData>().forgetLevel(int(m_mode.type));
        the<GameStateManager>().leaveWith("level_end_unanswered", false, m_mode.name());
    } else if (!played) {
        DialogMessage::show(game(), { .message = "move_unanswered", .title = "sorry" });
        the<LevelGames>().refresh(m_mode.type);
    } else {
        m_sheet->scatterBubble(played->bubblePopResult);
        the<BoardModifiers>().follow(m_sheet);
        played->finished ? showEnd(*played) : onRoundPlayedRecieved(*played);
    }
}

// ---- the end

void LevelGame::showEnd(const LevelRoundPlayed& played)
{
    traits.backScene = onEnd();
    MatchResult::End end {
        .result = MatchResult::resultOf(played.result),
        .score = played.score.value_or(m_sheet->total()),
        .opponentScore = played.opponentScore.value_or(traits.standIn->score),
        .rewards = rewardsOfLevel(game(), played),
    };
    end.standIn = traits.standIn->card;
    end.origin = traits.origin;
    if (!played.passed()) {
        end.rematch = [this, tickets = played.tickets] { playAgain(tickets); };
        const bool isFree = played.tickets > m_mode.tickets->amount(); // a free entry counts as a ticket there
        end.rematchCurrency = played.tickets > 0 ? m_mode.ticketPicture() : "gem";
        end.rematchPrice = isFree ? 0 : played.tickets > 0 ? 1 : m_mode.terms.ticketPrice;
    }
    emit ended(levelResultDelay, [this, end] { MatchResult::show(game(), end); });
}

void LevelGame::playAgain(int ticketsLeft)
{
    const bool hasTicket = ticketsLeft > 0 || m_mode.tickets->amount() > 0; // the shop may have sold one meanwhile
    if (!hasTicket && !the<LevelGames>().checkGems(m_mode)) return;
    the<LevelGames>().playTournament(m_mode.type, hasRematch(), m_mode.name());
}
