#pragma once

#include "engine/component.h"

#include <map>

/** The order in which things open by themselves in the menu. There is room between the numbers. */
namespace ArrivalStep {
enum : int {
    Onboarding = 10,
    LevelUps = 30,
    Journey = 40,
    Rating = 50,
    Mission = 60,
    PassPrizes = 70, ///< those that were left out
    Piggy = 80,
    Offer = 90,
    Calendar = 100,
    ServerPopup = 110,
    WinTrack = 130,
};
}

/**
 * What opens unasked in the menu, one thing after another. A feature adds its step in its install function:
 *
 *     game.the<ArrivalSteps>().add(ArrivalStep::Calendar, [&game] { return game.the<Calendar>().greet(); });
 *
 *     Routine Calendar::greet()
 *     {
 *         if (!isDue()) co_return;
 *         co_await loadPictures();
 *         co_await the<ArrivalSteps>().untilFree();     // only after a wait of its own
 *         the<DialogManager>().spawn<CalendarDialog>();
 *         noteSeen();                                   // not before: the menu may be left during any wait
 *     }
 *
 * - A step begins when the player is free, and the next one when it has ended and they are free again. So it needn't wait
 *   for its dialog to close; and what is only due is no busy condition, or its own step would never begin.
 * - The steps run whenever the menu opens, home data come or experience is gained, and on `runAgain`. So a step looks first
 *   whether it has something to show.
 * - The ranking of what was just played is no step: it is there when the curtain opens, see `menuBegins`.
 * - Rewards that were just shown land in their counters before the next thing opens.
 * - A step is stopped when the menu is left.
 */
class ArrivalSteps : public Component {
    Q_OBJECT

public:
    enum Manner {
        Earned, ///< or due today
        Unasked, ///< it waits for a return to the menu on which no step before it has opened anything
    };

    explicit ArrivalSteps(Game& game);

    void add(int number, std::function<Routine()> show, Manner manner = Earned);
    /** Something has become due, as by a push: after the step that runs now, all begin anew. Harmless outside the menu. */
    void runAgain();

    /** The menu is in full view, with nothing open, busy or flying, and takes input. */
    bool isFree() const;
    /** Goes on in a frame in which the player is free; when they weren't, a breath after they are. */
    ConditionWait untilFree();

    /** The curtain has opened on the menu. The steps end by themselves with the scene. */
    void begin();

signals:
    void menuBegins(); ///< behind the curtain

private:
    struct Step {
        std::function<Routine()> show;
        Manner manner;
    };
    Routine run();
    void end();

    std::map<int, Step> m_steps;
    Routine m_run, m_step;
    bool m_begun = false;
    bool m_hasOpened = false; ///< something that holds back what is unasked, since the menu opened
    bool m_again = false;
};
