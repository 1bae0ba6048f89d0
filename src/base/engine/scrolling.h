#pragma once

#include "motion.h"

#include <QQuickItem>

// Bringing an item of a Flickable's content to the middle of the view, as far as the content can be scrolled.

void scrollTo(QQuickItem& view, QQuickItem& target);

/** Where the target is counts at the start. */
Routine scrollToOverTime(
    Component& owner, QQuickItem& view, QQuickItem& target, double duration, Motion::EaseType type = Motion::Linear);
