#include "engine/preferences.h"
#include "kit/loading.h"
#include "practice/tutorial_manager.h"
#include "support/walk.h"

/** No screen leads to either yet: the first level with a family, and the lessons of a whole match. */
WALK(practiceIsPlayedByHand)
{
    walk.start({ .language = Language::Local });
    walk.the<Preferences>().set("current_main_tutorial_state", QString("Introduction"));
    walk.the<Loading>().loadScene("NewTutorial");
    walk.tap("intro next");
    walk.tap("intro next");
    walk.tap("family4");
    const auto listen = [&walk](int taps) {
        for (int tap = 0; tap < taps; ++tap) {
            walk.pass(3); // a line is being typed
            walk.tap("practice speech");
        }
        walk.pass(1);
    };
    listen(1);
    walk.tap("main play");
    listen(1);
    walk.tap("roll");
    listen(2);
    walk.tap("die1"); // isn't wanted
    walk.tap("die0");
    walk.tap("die2");
    walk.picture("holds");
    walk.tap("roll");
    walk.tap("die4");
    walk.tap("roll");
    listen(1);
    walk.tap("rule0");
    walk.tap("play");
    walk.see("reward");
    walk.clearTheWay();
    walk.see("family");
    walk.back();
    walk.tap("yes");

    walk.see("options");
    walk.the<TutorialManager>().initTutorial();
    for (int tap = 0; tap < 3; ++tap)
        walk.tap("opening next");
    walk.picture("rules");
    walk.tap("roll");
    for (const char* control : { "die0", "die2", "roll", "die4", "roll", "rule4", "play", "tutorial next", "roll" })
        walk.tap(control);
    walk.picture("second lesson");
}
