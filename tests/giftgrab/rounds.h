#pragma once

#include "giftgrab/gift_grab_manager.h"
#include "support/walk.h"

#include <QQuickItem>

inline const QObject& roundIn(Walk& walk)
{
    return *walk.found("giftGrabScene").property("round").value<QObject*>();
}

inline void startAFreeRound(Walk& walk, Language language = Language::English)
{
    walk.start({ .language = language, .height = 1920, .veteran = true });
    walk.server().random().seed(7);
    walk.tap("giftGrab");
    walk.see("startFree");
    walk.picture("start");
    walk.tap("startFree");
}

/** Opens a closed box, and waits for what comes of it. */
inline void pickABox(Walk& walk)
{
    walk.until([&] { return walk.sees("box0") || walk.sees("box1"); });
    walk.tap(walk.sees("box0") ? "box0" : "box1");
    walk.until([&] { return roundIn(walk).property("state").toInt() != GiftGrabManager::Busy || walk.sees("reward"); });
}

inline void pickUntilEmpty(Walk& walk)
{
    while (roundIn(walk).property("state").toInt() != GiftGrabManager::Lost)
        pickABox(walk);
}
