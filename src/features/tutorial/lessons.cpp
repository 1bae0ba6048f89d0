/*
 * Holds the script of the taught match as data and works out the score sheets from it. Small
 * functions build the steps, the table in Lesson::all puts them in order, and sheetsAt plays the
 * turns of the earlier lessons onto two fresh sheets. The points of a turn are not written down:
 * whoever changes dice in the table changes the sheets of the lessons after it. A lesson's place
 * in the table is the number that boardAt and sheetsAt take, so moving one changes what has been
 * played before it.
 */
#include "lessons.h"

using enum Rules;
using enum TutorialStep::Mood;
using More = TeachingStep::More;

// The words in which the lessons are written

static TeachingStep layTable()
{
    return { .what = TeachingStep::LayTable };
}
/** The character speaks until the player has read it. */
static TeachingStep say(const TutorialStep& bubble, const More& more = {})
{
    return { .what = TeachingStep::Say, .bubble = bubble, .more = more };
}
/** The player rolls, and gets these dice. */
static TeachingStep roll(const QString& dice, const TutorialStep& bubble = {})
{
    return { .what = TeachingStep::Roll, .dice = dice, .bubble = bubble };
}
/** The player holds the dice that are named, each at its place. */
static TeachingStep hold(const QString& dice, const TutorialStep& bubble = {})
{
    return { .what = TeachingStep::Hold, .dice = dice, .bubble = bubble };
}
/** The player chooses this category for the dice on the table, and plays. */
static TeachingStep play(Rules rule, const TutorialStep& bubble = {}, const More& more = {})
{
    return { .what = TeachingStep::Play, .rule = rule, .bubble = bubble, .more = more };
}
/** The opponent plays. */
static TeachingStep watch(Rules rule, const QString& dice)
{
    // These are the opponent's final dice. No rolls or holds of theirs are scripted, and sheetsAt
    // scores the same five.
    return { .what = TeachingStep::Watch, .dice = dice, .rule = rule };
}
static TeachingStep offerToSkip()
{
    return { .what = TeachingStep::OfferToSkip };
}

static const QString next = "new_tutorial_db_next";
// Rows and rules are named by the index from indexOf, so row0 to row5 and rule0 to rule5 are the
// six categories of the left section.
static const QString upperSection = "row0 + row5", upperSectionWithBonus = "row0 + bonus";
static const QStringList upperCells { "rule0", "rule1", "rule2", "rule3", "rule4", "rule5" };

// Built at the first call and kept from then on, so pointers to its steps outlast the waits of a
// coroutine. A roll must repeat the dice held before it, each at its place: after 42143 and the
// hold 4..4. comes 44143, with the first and fourth die unchanged. A hold names only the dice that
// are added to those held already. Over the whole table each side fills each of the 13 categories
// exactly once, counting the unseen turns in mine and theirs, so a changed category needs a swap
// elsewhere.
const std::vector<Lesson>& Lesson::all()
{
    // clang-format off
    static const std::vector<Lesson> lessons {
        { .state = State::RollAndHold,
          .steps = {
              say({ .text = "new_tutorial_01", .button = "new_tutorial_db_welcome", .anchor = TutorialStep::Down, .veil = 0 }),
              layTable(),
              say({ .text = "new_tutorial_03", .button = "new_tutorial_db_well", .light = "sheet" }),
              say({ .text = "new_tutorial_04", .mood = Normal, .button = "new_tutorial_db_hum", .light = "tray" }, { .show = "35261", .event = "GameboardIntroduced" }),

              roll("42143", { .text = "new_tutorial_06" }),
              say({ .text = "new_tutorial_05", .mood = Normal, .button = "new_tutorial_db_whats_next", .light = "roll", .pulsing = { "light1", "light0" } }),
              hold("4..4.", { .text = "new_tutorial_07", .icons = { "fours" } }),
              roll("44143"),
              hold(".4...", { .text = "new_tutorial_08", .icons = { "fours" } }),
              roll("44444"),
              play(Quorvo, { .text = "new_tutorial_09", .icons = { "five_of_a_kind" }, .mood = Normal, .pulsing = { "rule*" } }, { .tellsScores = true, .event = "QuorvoPlayed" }),

              say({ .text = "new_tutorial_11", .button = "new_tutorial_db_play", .light = "their0 + their5, their6 + their12", .pulsing = { "their*" } }),
              watch(FourOfAKind, "66663"),
              offerToSkip(),
              say({ .text = "new_tutorial_10", .icons = { "five_of_a_kind" }, .button = next, .light = "row6 + row7, row11", .pulsing = { "rule6", "rule7", "rule11" } }),
          },
          .title = "new_tutorial_state_02" },

        { .state = State::LargeStraight,
          .steps = {
              roll("36126"),
              hold("3.12.", { .text = "new_tutorial_16", .icons = { "large_straight" }, .mood = Normal, .light = "row10, tray" }),
              roll("32124"),
              hold("....4"),
              roll("35124"),
              play(LargeStraight),
              say({ .text = "new_tutorial_37", .button = "new_tutorial_db_hurryup" }),
              watch(SmallStraight, "46213"),
              say({ .text = "new_tutorial_17", .icons = { "small_straight", "large_straight" }, .button = "new_tutorial_db_fine_lets_go", .light = "row9 + row10", .pulsing = { "rule9" } }),
          },
          .title = "new_tutorial_state_03" },

        { .state = State::FullHouse,
          .steps = {
              roll("64146"),
              hold("64.46", { .text = "new_tutorial_19", .icons = { "fours", "sixes" }, .mood = Normal }),
              roll("64646"),
              play(FullHouse, { .text = "new_tutorial_20", .icons = { "full_house" }, .mood = Normal }),
              watch(Quorvo, "55555"),
          },
          .title = "new_tutorial_state_04" },

        { .state = State::Twos,
          .mine = { { ThreeOfAKind, "55542" }, { FourOfAKind, "66266" }, { SmallStraight, "12346" }, { Chance, "63255" } },
          .theirs = { { ThreeOfAKind, "44154" }, { FullHouse, "33223" }, { LargeStraight, "23456" }, { Chance, "62342" } },
          .steps = {
              say({ .text = "new_tutorial_23", .button = "new_tutorial_db_thatsit", .light = upperSection, .pulsing = upperCells }),
              roll("12253"),
              hold(".22..", { .text = "new_tutorial_24", .icons = { "twos" }, .mood = Normal, .light = "row1, tray" }),
              roll("52243"),
              roll("22252", { .text = "new_tutorial_25", .icons = { "twos" }, .mood = Awe }),
              play(Twos, { .text = "new_tutorial_26", .icons = { "twos" } }),
              watch(Sixes, "65666"),
          },
          .title = "new_tutorial_state_05" },

        { .state = State::SixesWithBonus,
          .mine = { { Ones, "11164" }, { Threes, "33533" }, { Fours, "44142" }, { Fives, "55251" } },
          .theirs = { { Ones, "14164" }, { Twos, "22542" }, { Threes, "33333" }, { Fives, "54312" } },
          .steps = {
              say({ .text = "new_tutorial_27", .button = "new_tutorial_db_cool", .light = upperSectionWithBonus, .pulsing = upperCells + QStringList("bonus") }),
              roll("61265"),
              hold("6..6."),
              roll("66366"),
              hold(".6..6"),
              roll("66566"),
              play(Sixes),
              say({ .text = "new_tutorial_29", .button = "new_tutorial_db_noway", .light = "bonus" }, { .after = 2.5 }),
              watch(Fours, "45432"),
              say({ .text = "new_tutorial_30", .mood = Awe, .button = "new_tutorial_db_lets_go_explode", .light = "player + opponent", .cheers = true }),
          },
          .title = "new_tutorial_state_06" },
    };
    // clang-format on
    return lessons;
}

/** The bonus comes to the table with the section that earns it. */
static GameBoard boardAt(int number)
{
    // The rules stand in the order that indexOf counts on, rule 1 at index 0. Whether the bonus is
    // there hangs on the order of the State values, not on the lesson's number. Adding up the
    // matching dice, the player's left section comes to 3 + 8 + 12 + 12 + 15 + 24 = 74 and the
    // opponent's to 2 + 6 + 15 + 8 + 5 + 24 = 60, so only the player reaches 63. New dice there
    // can upset the lesson about the bonus.
    return { .rules = { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13 },
        .leftSectionCount = 6,
        .bonusActive = Lesson::all().at(size_t(number)).state >= Lesson::State::Twos,
        .bonusThreshold = 63,
        .bonusScore = 35,
        .scoreThreshold = {} };
}

std::vector<int> toDice(const QString& faces)
{
    std::vector<int> dice;
    // A character that is no digit has the value -1, which is raised to 0: 4..4. becomes 4, 0, 0,
    // 4, 0.
    for (QChar face : faces)
        dice.push_back(std::max(0, face.digitValue()));
    return dice;
}

/** A further five of a kind earns nothing extra here: no lesson has told of that. */
static void playAll(ScoreSheet& sheet, const std::vector<Lesson::Turn>& turns)
{
    // The dice and the rule alone make the score. The opponent has such a case: after their 55555
    // as Quorvo come 33333 as Threes, which count as Threes and nothing more.
    for (const Lesson::Turn& turn : turns)
        sheet.play(indexOf(turn.rule), getRuleScore(turn.rule, toDice(turn.dice)));
}

Lesson::Sheets Lesson::sheetsAt(int number)
{
    // The number must be a place in the table, as at() throws for anything else. Both sheets get
    // the board of the lesson asked for, so the earlier turns are entered on a board that may
    // already have the bonus.
    Sheets sheets { ScoreSheet(boardAt(number)), ScoreSheet(boardAt(number)) };
    for (int i = 0; i <= number; ++i) {
        const Lesson& lesson = all().at(size_t(i));
        playAll(sheets.mine, lesson.mine);
        playAll(sheets.theirs, lesson.theirs);
        // The unseen turns of the lesson asked for have passed when it begins, but its own steps
        // are still to be played.
        if (i == number) break;
        QString dice;
        for (const TeachingStep& step : lesson.steps) {
            // Only the last roll before a play counts. In the first lesson 42143 and 44143 are
            // overwritten by 44444, which is then scored as Quorvo. Holds can be left out, since
            // each roll names all five dice.
            if (step.what == TeachingStep::Roll) dice = step.dice;
            if (step.what == TeachingStep::Play) playAll(sheets.mine, { { step.rule, dice } });
            if (step.what == TeachingStep::Watch) playAll(sheets.theirs, { { step.rule, step.dice } });
        }
    }
    return sheets;
}
