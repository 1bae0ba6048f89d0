/*
 * Plays a level against a dice master, whose moves the server sends as text and the table shows as
 * a replay. The constructor rebuilds the master's sheet and takes the last move off it, and init
 * then shows that move again. After the player's round onRoundPlayedRecieved passes the turn, and
 * replay shows the answer and brings the modifiers up to date. In both cases showMove gives the
 * turn back while the dice are still flying.
 */
#include "master_level.h"

#include "content/dice_master_card.h"
#include "data/database.h"
#include "data/main_tutorial_manager.h"
#include "engine/preferences.h"
#include "match/board_modifiers.h"
#include "match/match.h"

static constexpr double masterThinks = 0.5; // seconds, beside the replay's own delay

/** A resumed level shows the master's last move again, but its modifiers have taken that in already. */
class MasterLevel::MasterSheet : public ModifiedSheet {
public:
    using ModifiedSheet::ModifiedSheet;

    void takeBack(int ruleIndex)
    {
        // Calls the plain sheet's play, so the box is emptied and the modifiers stay as they are.
        ScoreSheet::play(ruleIndex, notPlayed, false);
        m_takenBack = ruleIndex;
    }
    void play(int ruleIndex, int stored, bool extraQuorvo) override
    {
        // The move taken back goes in again by the plain way too; ModifiedSheet::play would count
        // its modifiers twice.
        if (ruleIndex == m_takenBack) return ScoreSheet::play(ruleIndex, stored, extraQuorvo);
        ModifiedSheet::play(ruleIndex, stored, extraQuorvo);
    }

private:
    // -1 matches no rule index, so without a move taken back each play goes the usual way.
    int m_takenBack = -1;
};

std::shared_ptr<LevelGame> MasterLevel::newFrom(Game& game, const LevelMode& mode, const ServerObjectMap& map)
{
    const auto record = read<UserAIGame>(map);
    const auto level = record ? game.the<Database>().get<DiceWorldSeason>().getDiceWorldLevel(record->level) : std::nullopt;
    // An unreadable record, or a level that the season doesn't know, gives no game.
    return level ? std::make_shared<MasterLevel>(game, mode, *record, level->gameBoard) : nullptr;
}

MasterLevel::MasterLevel(Game& game, const LevelMode& mode, const UserAIGame& record, const GameBoard& board)
    : LevelGame(game, mode, record, board)
    , m_masterSheet(std::make_shared<MasterSheet>(
          board, prepareScores(record.oppScore).value_or(std::vector<int>()), modifiersOfSide(record, 1)))
{
    // A last roll counts as a move if its box already has a score; otherwise there is nothing to
    // take back or show.
    if (auto move = moveIn(record.lastRoll); move && m_masterSheet->stored()[size_t(move->ruleIndex)] >= 0) {
        // Score and extra are copied first, as takeBack empties the box they are read from.
        move->stored = m_masterSheet->stored()[size_t(move->ruleIndex)];
        move->extraQuorvo = m_masterSheet->hasExtraQuorvo(move->ruleIndex);
        m_masterSheet->takeBack(move->ruleIndex);
        m_lastMove = move;
    }
    opponent.diceCover = the<Database>().get<DiceWorldSeason>().mastersCoverId;
    opponentSheet = m_masterSheet;
    traits.standIn = { diceMasterCard(game, record.oppId), m_masterSheet->total() };
    the<BoardModifiers>().showOpponent(*m_masterSheet);
}

/** "8;22333", without its score; nothing when it is no move on this board. */
std::optional<OpponentMove> MasterLevel::moveIn(const QString& text) const
{
    bool isNumber = false;
    // "8;22333" gives rule 8 and the dice 22333. An empty text has no number and so is no move.
    const OpponentMove move { text.section(';', 0, 0).toInt(&isNumber), text.section(';', 1) };
    const bool isOnBoard = isNumber && move.ruleIndex >= 0 && move.ruleIndex < int(m_masterSheet->stored().size());
    return isOnBoard && !RoundData::parseRollString(move.dice).empty() ? std::optional(move) : std::nullopt;
}

void MasterLevel::init()
{
    if (m_lastMove)
        showMove(*m_lastMove); // without passing the turn, or the device would forget what the player has held and chosen
    else
        emit turnBegan();
}

/** The player's turn begins when the move's dice fly to the master's sheet; this ends when they are there. */
Routine MasterLevel::showMove(OpponentMove move)
{
    emit opponentMoved(move);
    // Waits for the table's animation, which the signal above has to start.
    co_await until([this] { return the<Match>().lastMove()->stage() == OpponentController::Flying; });
    emit turnBegan();
    // The reference is good across the wait because the move was passed by value and lives in the
    // coroutine.
    co_await until([&] { return m_masterSheet->stored()[size_t(move.ruleIndex)] >= 0; });
}

void MasterLevel::onRoundPlayedRecieved(const LevelRoundPlayed& played)
{
    auto move = moveIn(played.aiRoll);
    // Without a valid move or score the master has no answer to show, and the player's turn begins
    // at once.
    if (!move || played.aiRuleScore < 0) return emit turnBegan();
    move->stored = played.aiRuleScore;
    move->extraQuorvo = played.aiExtraQuorvo;
    emit turnPassed(0);
    replay(*move, played.bubblePopResultAi);
}

Routine MasterLevel::replay(OpponentMove move, std::vector<int> scattered)
{
    co_await seconds(masterThinks);
    co_await showMove(move);
    // Comes after showMove, when the score is on the sheet; the board's modifiers then follow the
    // finished state.
    m_masterSheet->scatterBubble(scattered);
    the<BoardModifiers>().followOpponent(*m_masterSheet);
}

QString MasterLevel::onEnd()
{
    // DiceWorld::arrive checks that the key is there and doesn't read its value.
    the<Preferences>().set(endMatchKey, "end");
    // While the tutorial runs, the way leads to the menu and not to where LevelGame would go.
    return the<MainTutorialManager>().isRunning() ? "Menu" : LevelGame::onEnd();
}
