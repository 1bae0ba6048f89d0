/*
 * Keeps the practice levels in one constant table and finds them by state. A level has two scripts
 * side by side: its turns say which dice fall, its steps say what the guide does meanwhile. The
 * category of a turn has to be among the rules of its level, because PracticeGame looks for its
 * cell on the board. The pointers handed out lead into the table itself, so they stay valid while
 * the program runs and nobody has to free them.
 */
#include "practice_levels.h"

#include <map>

using enum MainTutorialStates;

// Father and Aunt share this turn. It stands before the table because statics of one file are set
// up in order, and the table copies it. The 2, 3 and 1 are held after the first roll, the second
// asks for nothing more, and the third brings the 4 that completes the straight.
static const PracticeTurn smallStraight { Rules::SmallStraight, { { { "56231", "..xxx" }, { "65231" }, { "46231" } } } };

// PracticeGame takes the next faces without regard to what is held, so a die marked "x" must show
// the same face in the later rolls of its turn. In SelfGame, "51532" keeps the fives at places 0
// and 2, "52515" repeats them and adds one at place 4, and "53555" ends with four. The marks of a
// third roll aren't read by PracticeGame; they are written out where a text has to follow them.
static const std::map<MainTutorialStates, PracticeLevel> levels {
    { SelfGame,
        { { 5 }, 0.5,
            {
                { Rules::Fives,
                    { { { "51532", "x.x..", { "tutorial_lvl_01_02", "tutorial_lvl_01_03" } }, { "52515", "....x" },
                        { "53555", ".....", { "tutorial_lvl_01_04" } } } } },
            },
            {
                { .says = "_01", .sayDelay = 1 },
                { .then = PracticeStep::ShowCase },
                { .then = PracticeStep::Play },
                { .says = "tutorial_lvl_01_01", .sayDelay = 1 },
                { .then = PracticeStep::Roll },
                { .then = PracticeStep::Hold },
                { .then = PracticeStep::Choose },
            } } },
    { Brother,
        { { 1, 2, 3, 4, 5, 6 }, 0.5,
            {
                { Rules::Fours, { { { "14462", ".xx.." }, { "44451", "x...." }, { "44432" } } } },
                { Rules::Twos, { { { "23522", "x..xx" }, { "26322" }, { "22522" } } } },
            },
            {
                { .says = "_02", .page = 0, .pageDelay = 0.5 },
                { .page = 1, .pageDelay = 0.5, .then = PracticeStep::Play, .pointDelay = 5 },
                { .says = "tutorial_lvl_02_01" },
                { .then = PracticeStep::Roll, .pointDelay = 0.5 },
                { .then = PracticeStep::Roll, .pointDelay = 0.5 },
            } } },
    { Mother,
        { { 7, 8, 12 }, 5,
            {
                { Rules::Quorvo, { { { "41336", "..xx." }, { "32331", "x...." }, { "33333" } } } },
                { Rules::ThreeOfAKind, { { { "16463", ".x.x." }, { "26661", "..x.." }, { "36661" } } } },
                { Rules::FourOfAKind,
                    { { { "51526", "x.x.." }, { "55532", ".x..." }, { "55512", ".....", { "tutorial_lvl_03_03" } } } } },
            },
            {
                { .says = "_03", .page = 1 },
                { .page = 2, .pageDelay = 0.5, .then = PracticeStep::Play, .pointDelay = 5 },
                { .says = "tutorial_lvl_03_01" },
                { .then = PracticeStep::Roll, .pointDelay = 5 },
                { .says = "tutorial_lvl_03_02" },
                { .then = PracticeStep::Roll, .pointDelay = 5 },
                { .then = PracticeStep::Roll, .pointDelay = 5 },
                { .then = PracticeStep::Choose, .pointDelay = 5 },
            } } },
    { Father,
        { { 10, 11 }, 5,
            {
                smallStraight,
                { Rules::LargeStraight, { { { "31415", "x.x.x" }, { "31465", "...x." }, { "32465" } } } },
            },
            {
                { .says = "_04", .page = 2 },
                { .page = 3, .pageDelay = 0.5, .then = PracticeStep::Play, .pointDelay = 5 },
                { .says = "tutorial_lvl_04_01" },
                { .then = PracticeStep::Roll, .pointDelay = 5 },
                { .says = "tutorial_lvl_04_02", .sayDelay = 0 },
                { .then = PracticeStep::Roll, .pointDelay = 5 },
            } } },
    { Aunt,
        { { 9, 10, 8 }, 5,
            {
                { Rules::FullHouse, { { { "51545", "x.x.x" }, { "56535" }, { "52525" } } } },
                smallStraight,
                { Rules::FourOfAKind, { { { "51526", "x.x.." }, { "55532", ".x..." }, { "55552" } } } },
            },
            {
                { .says = "_05", .page = 3 },
                { .page = 4, .pageDelay = 0.5, .then = PracticeStep::Play, .pointDelay = 5 },
                { .says = "tutorial_lvl_05_01" },
                { .then = PracticeStep::Roll, .pointDelay = 5 },
                { .then = PracticeStep::Roll, .pointDelay = 5 },
                { .then = PracticeStep::Roll, .pointDelay = 5 },
            } } },
    { SetName,
        { {}, 0, {},
            {
                { .says = "_06", .page = 4 },
                { .says = "_07", .sayDelay = 1, .page = 5, .pageDelay = 0.5 },
                { .then = PracticeStep::Play, .pointDelay = 5 },
            } } },
};

const PracticeLevel* practiceLevel(MainTutorialStates state)
{
    // SetName is found although it has no turns, so a level that isn't null may still have no dice
    // to play with. EndOfTutorial and Introduction have no entry.
    const auto level = levels.find(state);
    return level == levels.end() ? nullptr : &level->second;
}
