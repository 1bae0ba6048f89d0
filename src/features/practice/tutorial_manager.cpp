/*
 * Leads the player through a whole match whose first six turns are given, with a character who
 * speaks before each roll and before the play. The signals of PracticeGame drive it: rolled
 * chooses the next step of a lesson, held may bring a second text, and played chooses the next
 * lesson. The step that is being spoken runs as a routine in m_speaking, which is stopped whenever
 * another step begins. After the last lesson the character stays away and the match goes on freely
 * until the board is full; then end() says goodbye and returns to the menu.
 */
#include "tutorial_manager.h"

#include "data/localization.h"
#include "engine/preferences.h"
#include "kit/audio_manager.h"
#include "kit/loading.h"
#include "match/game_state_manager.h"
#include "match/match.h"
#include "practice_game.h"
#include "tutorials/tutorial_dialog.h"

static constexpr double blockerVeil = 0.4;
static constexpr double timeForLastScore = 2.4; // seconds

static const std::vector<LessonOpening> openings {
    { .hint = "lesson_opening_1", .button = "roll" },
    { .hint = "lesson_opening_2", .button = "roll", .rule = "full_house", .gained = 25, .first = 25 },
    { .hint = "lesson_opening_3", .button = "play", .rule = "five_of_a_kind", .gained = 50, .first = 25, .second = 50 },
};

/** What happens before a roll, or before the play. Without a text the character leaves, or stays away. */
struct LessonStep {
    QString text {}; ///< a key
    QString helper {}; ///< and this one's once all dice are held
    QString light {}; ///< all else darkens
    double delay = 0; ///< seconds
};

static const QString turnControls = "tray + roll";
static const QString upperSection = "row0 + row5";

// One row for each of the given turns, in the same order, because the number of played turns is
// used as the row. Within a row the first entry comes before any roll and the others after the
// first, second and third.
static const std::vector<std::array<LessonStep, 4>> lessons {
    { { { .text = "fives_01", .light = "roll" }, { .text = "fives_02", .helper = "fives_03", .light = turnControls },
        { .text = "fives_04", .helper = "fives_05", .light = turnControls },
        { .text = "fives_06", .light = upperSection } } },
    { { { .text = "twos_01", .light = upperSection }, {}, { .text = "twos_02" }, {} } },
    { { {}, {}, {}, { .text = "quorvo_01", .delay = 4.5 } } },
    { { {}, { .text = "straight_01" }, { .text = "straight_02" }, { .text = "straight_03" } } },
    { { { .text = "sixes_01", .light = "row0 + bonus" }, { .text = "sixes_02" }, { .text = "sixes_02" }, {} } },
    { { {}, { .text = "fullHouse_01" }, { .text = "fullHouse_01" }, {} } },
};

// Held dice have to keep their faces from roll to roll. The large straight holds 2, 3 and 1 of
// "26312", then the 4 of "24312", and is completed by the 5 of "24315".
static const std::vector<PracticeTurn> turns {
    { Rules::Fives, { { { "51532", "x.x.." }, { "52515", "....x" }, { "55525" } } } },
    { Rules::Twos, { { { "16232", "..x.x" }, { "35242" }, { "21262" } } } },
    { Rules::Quorvo, { { { "44232", "xx..." }, { "44244", "...xx" }, { "44444" } } } },
    { Rules::LargeStraight, { { { "26312", "x.xx." }, { "24312", ".x..." }, { "24315" } } } },
    { Rules::Sixes, { { { "63162", "x..x." }, { "66162", ".x..." }, { "66366" } } } },
    { Rules::FullHouse, { { { "21255", "x.xxx" }, { "23255" }, { "25255" } } } },
};

static GameBoard wholeBoard()
{
    GameBoard board;
    board.rules = { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13 };
    board.leftSectionCount = 6;
    board.bonusActive = true;
    board.bonusThreshold = 63;
    board.bonusScore = 35;
    return board;
}

TutorialManager::TutorialManager(Game& game)
    : Component(game)
{
    // Both routines wait and then act. Without this, end() could still load the menu after the
    // player has gone elsewhere.
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] {
        m_speaking.stop();
        m_ending.stop();
    });
}

void TutorialManager::initTutorial()
{
    the<GameStateManager>().enter([this] { return begin(); });
}

Routine TutorialManager::begin()
{
    // Nothing is awaited here; the co_return below makes this the routine that enter() is given.
    showMatch();
    co_return;
}

void TutorialManager::showMatch()
{
    const auto match = std::make_shared<PracticeGame>(game(), wholeBoard(), turns);
    // The constructor of PracticeGame has chosen the practice board; this puts back the usual one
    // for a whole match.
    match->traits.boardView = MatchTraits().boardView;
    match->traits.overlayView = "Practice/LessonOpeningView";
    const QString rival = the<LocalizationManager>().getValue("lesson_rival");
    match->traits.standIn = { { .name = rival, .picture = "tutor_rival" }, openings.back().second };
    match->goesOn = true;
    m_match = match.get();
    connect(m_match, &PracticeGame::rolled, this, [this](int count) { changeStep(count + 1); });
    connect(m_match, &PracticeGame::held, this, &TutorialManager::helper);
    // The category is offered before a delayed text appears, 4.5 seconds before it in the Quorvo
    // lesson. Who chooses sooner must not have the hand at "play" replaced by that text.
    connect(m_match, &PracticeGame::chosen, this, [this] {
        m_speaking.stop();
        the<TutorialDialog>().startDialog({ .light = "match", .hands = { "play" }, .veil = 0, .isHint = true });
    });
    // After two turns the count is 2, which is the row of the third lesson.
    connect(m_match, &PracticeGame::played, this, [this] { selectTutorialState(TutorialStates(m_match->playedTurns())); });
    connect(m_match, &BaseUserGame::closed, this, [this] { m_ending = end(); });
    connect(m_match, &PracticeGame::leaving, this, [this] { the<Loading>().loadScene("Menu"); });
    m_currentTutorialState = TutorialStates::Fives;
    m_tutorialStep = 1;
    m_opening = 0;
    the<Match>().show(match);
    emit changed();
}

Routine TutorialManager::end()
{
    emit finished();
    co_await seconds(timeForLastScore);
    co_await ended(the<TutorialDialog>().startDialog(
        { .text = "lesson_end", .button = "new_tutorial_db_fine_lets_go", .light = "sheet", .veil = blockerVeil }));
    the<Loading>().loadScene("Menu");
}

// ---- the opening

LessonOpening TutorialManager::opening() const
{
    return openings.at(size_t(std::max(0, m_opening)));
}

void TutorialManager::onClickedButton()
{
    if (!opens()) return;
    // With three openings the clicks lead from 0 to 1 and 2; the third click reaches 3, so the
    // opening ends and the first lesson begins.
    if (size_t(++m_opening) < openings.size()) {
        the<AudioManager>().play("TutorialDiceRollAnim");
    } else {
        m_opening = -1;
        selectTutorialState(TutorialStates::Fives);
    }
    emit changed();
}

// ---- the lessons

void TutorialManager::selectTutorialState(TutorialStates state)
{
    m_currentTutorialState = state;
    changeStep(1);
}

void TutorialManager::changeStep(int step)
{
    m_tutorialStep = step;
    // A step that is still waiting for its delay or for a dialog would otherwise speak into the
    // new one.
    m_speaking.stop();
    m_speaking = processStates();
}

Routine TutorialManager::processStates()
{
    // This has to come before the lookup, since lessons has no row for the free turns.
    if (m_currentTutorialState == TutorialStates::FreeTurns) co_return hideHelperCharacter();
    const LessonStep& step = lessons.at(size_t(m_currentTutorialState)).at(size_t(m_tutorialStep) - 1);
    const bool isFirst = m_currentTutorialState == TutorialStates::Fives && m_tutorialStep == 1;
    if (isFirst && !the<Preferences>().has("rule_hint")) {
        co_await ended(the<TutorialDialog>().startDialog(
            { .text = "rules_list", .button = "new_tutorial_db_next", .light = "sheet", .veil = blockerVeil }));
        // Stored only when the dialog has ended: who leaves before that sees the rules again next
        // time.
        the<Preferences>().set("rule_hint", 1);
    }
    // Comes before the check for a text, because some lessons, such as the twos, say nothing at
    // this point. If it came later, their category would stay barred and the turn could not be
    // played.
    if (m_tutorialStep > Round::maxRollCount) m_match->offerRule();
    if (step.text.isEmpty()) co_return hideHelperCharacter();

    if (step.delay > 0) {
        hideHelperCharacter();
        co_await seconds(step.delay);
    }
    if (!isHelperShown()) the<AudioManager>().play("FastEnter");
    // A first step needs more than a hint: it either leaves just the roll button to tap, or waits
    // for a button of its own because it explains part of the sheet.
    if (m_tutorialStep > 1 || step.light.isEmpty()) {
        hint(step.text, step.light);
    } else if (step.light == "roll") {
        the<TutorialDialog>().startDialog({ .text = step.text, .control = step.light, .veil = blockerVeil });
    } else { // it tells of something that isn't to be tapped yet
        the<TutorialDialog>().startDialog(
            { .text = step.text, .button = "new_tutorial_db_next", .light = step.light, .veil = blockerVeil });
    }
}

/** Leaves free what the step is about. */
void TutorialManager::hint(const QString& text, const QString& light)
{
    // A step without a light of its own gets the usual one and no veil, so nothing darkens:
    // "twos_02" leaves the tray and the roll button free, while "fives_06" darkens all but the
    // upper section.
    const QString usual = m_tutorialStep > Round::maxRollCount ? "sheet" : turnControls;
    the<TutorialDialog>().startDialog({ .text = text,
        .light = light.isEmpty() ? usual : light,
        .veil = light.isEmpty() ? 0 : blockerVeil,
        .isHint = true });
}

/** Speaks again once all dice are held that should be. */
void TutorialManager::helper()
{
    // Comes once for each die that is held. After the first roll of the fives, dice 0 and 2 are
    // due: the first one held changes nothing, the second brings "fives_03" and lights the roll
    // button.
    if (!m_match->dueDice().isEmpty()) return;
    const LessonStep& step = lessons.at(size_t(m_currentTutorialState)).at(size_t(m_tutorialStep) - 1);
    if (!step.helper.isEmpty()) hint(step.helper, "roll");
}

/** Otherwise there may still be a hand. */
bool TutorialManager::isHelperShown() const
{
    return the<TutorialDialog>().isActive() && !the<TutorialDialog>().text().isEmpty();
}

void TutorialManager::hideHelperCharacter()
{
    // The sound belongs to the character, so a hand without a text goes silently; the dialog is
    // hidden in both cases.
    if (isHelperShown()) the<AudioManager>().play("FastExit");
    the<TutorialDialog>().hideDialog();
}
