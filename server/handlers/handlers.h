#pragma once

#include "server/handler.h"

#include <vector>

// One file in this folder for each name that requests are addressed to. A new one is declared and listed here.

Handler checkLogin();
Handler gameActions();
Handler homeData();
Handler ping();
Handler playerData();
Handler quickLogin();
Handler signup();
Handler socialData();
Handler statistics();
Handler user();
Handler userData();

inline std::vector<Handler> allHandlers()
{
    return { checkLogin(), gameActions(), homeData(), ping(), playerData(), quickLogin(), signup(), socialData(),
        statistics(), user(), userData() };
}

// How most replies say yes or no

inline ServerObjectMap accept()
{
    return ServerObjectMap().put("error", "none");
}

inline ServerObjectMap refuse(const QString& error)
{
    return ServerObjectMap().put("error", error);
}
