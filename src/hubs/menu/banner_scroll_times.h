#pragma once

#include "data/server_variables.h"
#include "engine/component.h"
#include "engine/random.h"

/** The seconds that a `MenuBannerScroller` rests on a banner. */
class BannerScrollTimes : public Component {
    Q_OBJECT
    QML_ELEMENT

public:
    using Component::Component;

    Q_INVOKABLE double scrollInterval() { return the<ServerVariables>().getValue("menu_banner_scroll_interval", 3.0); }
    /** At first and after a touch; a little by chance, so that two strips don't move in step. */
    Q_INVOKABLE double scrollOffset()
    {
        return the<ServerVariables>().getValue("menu_banner_scroll_offset", 5.0) + the<Random>().generateDouble();
    }
};
