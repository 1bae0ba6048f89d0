#pragma once

#include "menu/menu_carousel.h"
#include "walk.h"

#include <QQuickItem>

/** Brings a banner to the middle of the carousel and keeps it there: banners of one kind all have one name. */
inline void showBanner(Walk& walk, const QString& key)
{
    walk.until([&] { return walk.the<MenuCarousel>().moveTo(key) && walk.find("banners"); });
    walk.found("banners").setProperty("autoScroll", false);
    walk.pass(1);
}
