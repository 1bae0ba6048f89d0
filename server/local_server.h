#pragma once

#include "core/server.h"

/** Calls the install function of every folder; the build writes it. */
void installFeatures(Server& server);

/** The server with all its features. */
class LocalServer : public Server {
public:
    explicit LocalServer(const Settings& settings = {})
        : Server(settings)
    {
        installFeatures(*this);
    }
};
