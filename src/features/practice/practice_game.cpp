/*
 * Plays a match from given turns: the faces of a roll come from its PracticeTurn, and limits
 * leaves free only what the turn asks for. After a roll, limit() works out which dice are due, and
 * onTurnChanged() strikes them off as they are held, until rolling is allowed again. Once the
 * third roll has landed, the category stays barred until a listener to rolled calls offerRule();
 * playRound() then moves on to the next turn. When no turn is left, turn() would throw, so
 * isOver() is asked first.
 */
#include "practice_game.h"

#include "engine/random.h"
#include "match/match.h"

PracticeGame::PracticeGame(Game& game, const GameBoard& board, std::vector<PracticeTurn> turns)
    : BaseUserGame(game)
    , m_turns(std::move(turns))
{
    traits.boardView = "Practice/PracticeBoard";
    traits.teaches = true;
    traits.guides = false;
    traits.allowsChallenge = false;
    traits.namesRules = true;
    playerSheet = std::make_shared<ScoreSheet>(board);
    opponentSheet = std::make_shared<ScoreSheet>(board);

    const PlayerController* turn = the<Match>().turn();
    connect(turn, &PlayerController::changed, this, &PracticeGame::onTurnChanged);
    connect(turn, &PlayerController::settled, this, [this] { land(); });
    connect(turn, &PlayerController::refused, this, &PracticeGame::refused);
    connect(the<Match>().board(), &Board::selectionChanged, this, [this] {
        if (!isOver() && the<Match>().board()->selectedRule() == ruleIndex()) emit chosen();
    });
}

void PracticeGame::init()
{
    limit();
    emit turnBegan();
}

/** The player may do what is asked for, and nothing else. */
void PracticeGame::limit()
{
    if (isOver()) {
        limits = {};
        return;
    }
    const int rolls = currentRound.rollCount;
    // rollCount has already gone up here, so the first roll is followed by holds(0). For "51532"
    // with "x.x.." the mask is 1 + 4 = 5, and rolling is barred until dice 0 and 2 are held.
    m_due = rolls == 1 || rolls == 2 ? turn().holds(rolls - 1) : 0;
    limits = { .canRoll = rolls < Round::maxRollCount && !m_due, .dice = m_due, .canRelease = false, .rule = -1 };
}

void PracticeGame::rollDice(int heldDice)
{
    if (isOver())
        currentRound.roll(heldDice, the<Random>());
    else
        currentRound.dice = turn().faces(currentRound.rollCount++);
    if (!currentRound.canRoll()) currentRound.resetRoundCount = 1; // there is no help to buy
    limit();
    emit rolling();
    emit roundReceived();
}

/** Five of a kind is celebrated first. */
Routine PracticeGame::land()
{
    co_await until([this] { return the<Match>().turn()->canHold(); });
    emit rolled(currentRound.rollCount);
}

int PracticeGame::heldDice() const
{
    int mask = 0;
    const QList<Dice*>& dice = the<Match>().turn()->dice();
    for (int i = 0; i < dice.size(); ++i)
        if (dice[i]->saved) mask |= 1 << i;
    return mask;
}

void PracticeGame::onTurnChanged()
{
    if (!(m_due & heldDice()) || !the<Match>().turn()->canHold()) return;
    m_due &= ~heldDice();
    limits.canRoll = !m_due;
    emit limitsChanged();
    emit held();
}

QStringList PracticeGame::dueDice() const
{
    QStringList dice;
    for (int die = 0; die < Round::diceCount; ++die)
        if (m_due & 1 << die) dice << "die" + QString::number(die);
    return dice;
}

int PracticeGame::ruleIndex() const
{
    const std::vector<int>& rules = playerSheet->board().rules;
    // A category that isn't on the board gives the number of its cells, one past the last.
    return int(std::ranges::find(rules, int(turn().rule)) - rules.begin());
}

void PracticeGame::offerRule()
{
    limits.rule = ruleIndex();
    emit limitsChanged();
}

void PracticeGame::playRound(int, const RuleScore&)
{
    // Both the turn and the round move on before limit(), which reads them. Free turns aren't
    // counted, so playedTurns() stays at the number of given turns.
    if (!isOver()) ++m_turn;
    currentRound = {};
    if (isOver() && (!goesOn || playerSheet->firstOpenCell() < 0)) {
        emit closed();
    } else {
        limit();
        emit turnBegan();
    }
    emit played();
}

bool PracticeGame::holdsBack()
{
    emit leaving();
    return true;
}
