#pragma once

#include "server/handler.h"

#include <vector>

// One file in this folder for each name that requests are addressed to. A new one is declared and listed here.

Handler ping();

inline std::vector<Handler> allHandlers()
{
    return { ping() };
}
