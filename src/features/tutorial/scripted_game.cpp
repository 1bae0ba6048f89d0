#include "scripted_game.h"

#include "data/localization.h"

ScriptedGame::ScriptedGame(Game& game, int lesson)
    : BaseUserGame(game)
{
    const Lesson::Sheets sheets = Lesson::sheetsAt(lesson);
    playerSheet = std::make_shared<ScoreSheet>(sheets.mine);
    opponentSheet = std::make_shared<ScoreSheet>(sheets.theirs);
    traits.boardView = "Tutorial/LessonBoard";
    traits.teaches = true;
    traits.guides = false;
    traits.allowsChallenge = false;
    const QString name = the<LocalizationManager>().getValue("new_tutorial_character_name");
    traits.standIn = StandIn { { .name = name, .picture = "tutor_rival" }, opponentSheet->total() };
    opponent.diceCover = 1;
    clearTurn();
}

void ScriptedGame::limit(const TurnLimits& limits)
{
    this->limits = limits;
    emit limitsChanged();
}

void ScriptedGame::beginTurn()
{
    currentRound = {};
    emit turnBegan();
}

void ScriptedGame::rollDice(int)
{
    currentRound.dice = toDice(nextDice);
    ++currentRound.rollCount;
    if (!currentRound.canRoll()) currentRound.resetRoundCount = 1; // nothing is sold here
    emit roundReceived();
}

void ScriptedGame::playRound(int, const RuleScore&)
{
    emit turnPassed(0);
}

void ScriptedGame::playOpponent(Rules rule, const QString& dice)
{
    const RuleScore score = opponentSheet->score(indexOf(rule), toDice(dice));
    emit opponentMoved(
        { .ruleIndex = indexOf(rule), .dice = dice, .stored = score.stored, .extraQuorvo = score.gainedExtraQuorvo });
}

bool ScriptedGame::holdsBack()
{
    emit leaving();
    return true;
}
