#include "service.h"

#include "analytics.h"
#include "engine/clock.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link_log.h"
#include "realtime_server_manager.h"

#include <cmath>
#include <typeinfo>

static constexpr double pingPongInterval = 120; // seconds
static constexpr double calmAfter = 60;

Service::Service(Game& game)
    : Component(game)
    , m_pingPongTime(clock().time() + pingPongInterval)
{
    using Server = RealtimeServerManager;
    const Server& server = the<Server>();
    connect(&server, &Server::extensionResponse, this, &Service::receive);
    connect(&server, &Server::connectionRetry, this, [this] { the<Loading>().showIndicator(); });
    connect(&server, &Server::connectionResume, this, [this] { the<Loading>().hideIndicator(); });
    connect(&server, &Server::connectionLost, this, &Service::lose);

    on("Pong", [this](const ServerObjectMap&) {
        const double milliseconds = std::ceil((clock().realTime() - m_pingSendTime) * 1000);
        qCInfo(linkLog).noquote() << "Ping Time:" << milliseconds;
    });
    on("Unknown", [this](const ServerObjectMap&) {
        qCWarning(linkLog, "you've sent request without CMD to server");
        reload();
    });
}

void Service::send(const QString& handler, const QString& command, ServerObjectMap request)
{
    if (!command.isEmpty()) request.put("CMD", command);
    the<RealtimeServerManager>().send(handler, request);
}

void Service::blockInputUntil(const QString& command)
{
    m_blocks[command] = the<InputBlocker>().block(this, "waiting for the reply to " + command);
}

void Service::update(double)
{
    if (clock().time() <= m_pingPongTime) return;
    m_pingPongTime = clock().time() + pingPongInterval;
    if (!the<RealtimeServerManager>().isConnected()) return;
    m_pingSendTime = clock().realTime();
    send("Ping");
}

void Service::receive(const QString& cmd, const ServerObjectMap& params)
{
    m_pingPongTime = clock().time() + pingPongInterval;
    the<Loading>().hideIndicator();
    const auto block = m_blocks.extract(cmd); // ends with this function, whatever becomes of the reply
    const auto known = m_replies.find(cmd);
    if (known != m_replies.end()) run(cmd, Reply(known->second), params.record()); // a copy: it may register another one
}

void Service::run(const QString& command, const Reply& reply, const ServerObjectMap& params)
{
    const auto report = [&](const char* kind, const QString& message) {
        const QStringList parts { "service_exception", command, kind, message, message, {} };
        qCWarning(linkLog).noquote() << parts.join(" : ");
        the<Analytics>().errorEvent(Severity::error, parts.join(" : "));
    };
    try {
        reply(params);
        if (!params.ok()) report("unreadable", params.error());
    } catch (const std::exception& exception) {
        report(typeid(exception).name(), exception.what());
    }
}

QString Service::errorOf(const ServerObjectMap& reply)
{
    const auto error = reply.get<QString>("error");
    if (error == QLatin1String("none")) return {};
    return error.isEmpty() ? QStringLiteral("unknown") : error;
}

void Service::unexpectedError(const QString& prefix, const QString& error)
{
    qCWarning(linkLog).noquote() << prefix + error;
    the<Analytics>().errorEvent(Severity::error, prefix + error);
    const double now = clock().realTime();
    const bool comesBack = now < std::exchange(m_calmAt, now + calmAfter);
    if (!comesBack) return reload();
    the<Loading>().fadeOut(); // this has to be seen
    m_lastWord.stop();
    m_lastWord = reloadAfter({ .message = "unexpected_error_occured", .buttons = { "retry" }, .title = "error" });
}

void Service::reload()
{
    the<Loading>().loadScene("Loading");
}

/** The connection is lost for good: whatever was going on is over. */
void Service::lose()
{
    m_blocks.clear();
    the<Loading>().hideIndicator();
    the<Loading>().hideWaitingIndicator();
    m_lastWord.stop();
    m_lastWord = reloadAfter({ .message = "connection_lost", .buttons = { "login" }, .title = "no_net" });
}

Routine Service::reloadAfter(MessageContent message)
{
    the<DialogManager>().closeAll();
    if (the<Loading>().isFaded())
        co_await seconds(0.1); // behind the curtain nobody could press a button
    else
        co_await DialogMessage::show(game(), message)->answer();
    reload();
}
