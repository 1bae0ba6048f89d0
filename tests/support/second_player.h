#pragma once

#include "app/areas.h"
#include "data/agreements.h"
#include "data/build_settings.h"
#include "data/user_data.h"
#include "server/core/levels.h"
#include "stage.h"
#include "start/sign_in.h"
#include "walk.h"

#include <QPointer>

/** A second whole game on the walk's server. It has no window, and moves with the frames of the first. */
struct SecondPlayer : Stage {
    struct Escort : Component {
        void update(double delta) override { other->pass(delta, delta); }
        Stage* other = nullptr;
    };

    explicit SecondPlayer(Walk& walk)
    {
        game.the<BuildSettings>().setRouteEndpoints(walk.the<BuildSettings>().routeEndpoints());
        installAreas(game);
        follow(walk);
        signIn(walk);
        walk.server().record(id()).change("exp", expFor(6));
        signIn(walk);
        game.the<Agreements>().setTermsAgreed(Agreements::Terms::chat);
        game.the<Agreements>().setTermsAgreed(Agreements::Terms::club);
    }
    ~SecondPlayer() override { delete escort; }

    void follow(Walk& walk)
    {
        escort = &walk.game().add(std::make_unique<Escort>());
        escort->other = this;
    }
    void signIn(Walk& walk)
    {
        const auto connected = game.the<SignIn>().connectToServer("127.0.0.1", { walk.server().settings().socketPort });
        walk.until([&] { return !connected.open(); });
        const auto signedIn = game.the<SignIn>().signIn();
        walk.until([&] { return !signedIn.open(); });
    }
    int id() { return game.the<UserData>().userID(); }

    QPointer<Escort> escort;
};
