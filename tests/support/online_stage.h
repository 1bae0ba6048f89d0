#pragma once

#include "data/build_settings.h"
#include "data/main_tutorial_manager.h"
#include "kit/loading.h"
#include "link/realtime_server_manager.h"
#include "loopback.h"
#include "own_port.h"
#include "stage.h"
#include "start/sign_in.h"

/** Lets the server do in every frame of the game what has become due. */
class ServerJobs : public Component {
public:
    explicit ServerJobs(const std::unique_ptr<LocalServer>& server)
        : m_server(server)
    {
    }

    void update(double) override
    {
        if (m_server) m_server->time().runDue();
    }

private:
    const std::unique_ptr<LocalServer>& m_server;
};

/** A game and the server that it plays on. Both go by the same time, which passes by hand. The player has learned it all. */
class OnlineStage : public Stage {
public:
    /** Whether the test signs in with `signIn`, or installs the start of the game, which does. */
    enum class Start { ByHand, Installed };

    /** `content` is the folder whose files the server hands out. */
    explicit OnlineStage(const QString& content = {}, Start start = Start::ByHand)
        : m_settings { folder.path(), content, m_socketPort, m_httpPort, {},
            [this, began = game.clock().device().toMSecsSinceEpoch()] {
                return began + qint64(game.clock().realTime() * 1000);
            } }
    {
        game.add(std::make_unique<ServerJobs>(server));
        if (start == Start::ByHand) game.the<Loading>().addScene("Loading", "Start/LoadingScene");
        game.the<Loading>().fadeOut();
        game.the<MainTutorialManager>().changeState(MainTutorialManager::NewMainTutorialStates::EndOfTutorial);
        startServer();
    }

    /** A server with the memory of the one before, if there was one. */
    void startServer()
    {
        server.reset();
        server = std::make_unique<LocalServer>(m_settings);
        server->random().seed(testSeed());
        if (const QString error = server->start(); !error.isEmpty()) qFatal("%s", qPrintable(error));
        game.the<BuildSettings>().setRouteEndpoints({ "http://127.0.0.1:" + QString::number(m_settings.httpPort) });
    }

    /** So many hours later, with one frame instead of millions. For the game it is as if the device had slept. */
    void skipHours(double hours)
    {
        game.clock().sleep(hours * 3600);
        pass(1 / 60.0);
    }

    /** The way in; also for the device's next game, which this one makes room for. */
    SignInResult signIn(Game& asking)
    {
        game.the<RealtimeServerManager>().disconnectServer();
        const auto connected = asking.the<SignIn>().connectToServer("127.0.0.1", { m_settings.socketPort });
        if (!answerTo(connected, asking)) qFatal("The server can't be reached");
        return answerTo(asking.the<SignIn>().signIn(), asking);
    }
    SignInResult signIn() { return signIn(game); }

    std::unique_ptr<LocalServer> server;

private:
    void letTheWorldAnswer() override { m_loopback.drain(server.get()); }

    template <class T> T answerTo(const Outcome<T>& outcome, Game& asking)
    {
        const bool answered = passUntil([&] {
            if (&asking != &game) asking.frames().step(1 / 60.0);
            return !outcome.open();
        });
        if (!answered || !outcome.value()) qFatal("No answer");
        return *outcome.value();
    }

    Loopback m_loopback;
    const OwnPort m_socketPort, m_httpPort;
    const LocalServer::Settings m_settings;
};
