#pragma once

#include "engine/preferences.h"
#include "kit/route_manager.h"
#include "match/match.h"
#include "menu/menu_ui_manager.h"
#include "server/hubs/levels/level_course.h"
#include "support/sight.h"
#include "support/walk.h"

/** The veteran in the menu, with so many levels passed and no free one due. */
inline void standOnCourse(
    Walk& walk, const QString& course, int level, int direction = 0, Language language = Language::English)
{
    walk.start({ .language = language, .veteran = true });
    walk.record().save(CourseStanding { level, level, direction, walk.server().now(), {} }, course);
    for (const char* seen : { "dice_world_introduced", "special_level_info_" })
        walk.the<Preferences>().set(seen, 1);
}

inline void openCourse(Walk& walk, const QString& scene)
{
    walk.the<RouteManager>().open(scene);
}

inline void enterFromTheEvents(Walk& walk, const QString& title)
{
    walk.tap("events");
    walk.the<MenuUIManager>().hideHint();
    walk.tap("sumScore");
    walk.see("eventsPage > " + title);
    walk.picture("events");
    walk.tap("eventsPage > " + title);
}

/** Leaves only the last cell of the running level open, with a score that has won or lost already. */
inline void decideLevel(Walk& walk, const QString& course, bool wins)
{
    auto standing = walk.record().load<CourseStanding>(course);
    ServerLevelGame& game = standing.game.value();
    const auto fill = [](ServerSheet& side, int score) {
        if (side.scores.empty()) return;
        std::fill(side.scores.begin(), side.scores.end() - 1, score);
        side.modifiers.clear();
    };
    fill(game.side, wins ? 30 : 0);
    fill(game.master, 15);
    walk.record().save(standing, course);
}

inline void rollInLevel(Walk& walk)
{
    walk.tap("roll");
    walk.until([&] { return walk.the<Match>().turn()->canHold(); });
}

/** From the map or the menu's card into the decided level, and through its last turn to the rewards. Tells where "continue"
 * was. */
inline QPoint finishLevel(Walk& walk, const QString& control)
{
    walk.tap(control);
    walk.see("match");
    walk.until([&] { return walk.the<Match>().turn()->canRoll(); });
    if (!walk.the<Match>().turn()->canHold()) rollInLevel(walk);
    walk.tap("rule12");
    walk.tap("play");
    const QPoint place = Sight::middleOf(walk.see("continue")).toPoint();
    walk.tap("continue");
    return place;
}

inline QList<int> diceOnTheTable(Walk& walk)
{
    QList<int> faces;
    for (const Dice* die : walk.the<Match>().turn()->dice())
        faces << (die->saved ? -die->value : die->value);
    return faces;
}
