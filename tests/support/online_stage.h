#pragma once

#include "kit/loading.h"
#include "link/realtime_server_manager.h"
#include "server/local_server.h"
#include "stage.h"
#include "start/sign_in.h"

/** A game and the server that it plays on. */
class OnlineStage : public Stage {
public:
    /** Whether the test signs in with `signIn`, or installs the start of the game, which does. */
    enum class Start { ByHand, Installed };

    /** `content` is the folder whose files the server hands out. */
    explicit OnlineStage(const QString& content = {}, Start start = Start::ByHand)
        : m_settings { folder.path(), content, 0, 0, {} }
    {
        if (start == Start::ByHand) game.the<Loading>().addScene("Loading", "Start/LoadingScene");
        game.the<Loading>().fadeOut();
        startServer();
    }

    /** A server on the ports and with the memory of the one before, if there was one. */
    void startServer()
    {
        server.reset();
        server = std::make_unique<LocalServer>(m_settings);
        if (const QString error = server->start(); !error.isEmpty()) qFatal("%s", qPrintable(error));
        m_settings = server->settings();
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
    template <class T> T answerTo(const Outcome<T>& outcome, Game& asking)
    {
        const bool answered = passUntil([&] {
            if (&asking != &game) asking.frames().step(1 / 60.0);
            return !outcome.open();
        });
        if (!answered || !outcome.value()) qFatal("No answer");
        return *outcome.value();
    }

    LocalServer::Settings m_settings;
};
