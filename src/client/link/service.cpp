#include "service.h"

#include "analytics.h"
#include "data/resource_holders.h"
#include "data/user_data.h"
#include "engine/clock.h"
#include "engine/registry.h"
#include "home_data.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "link_log.h"
#include "realtime_server_manager.h"
#include "wire/wire.h"

#include <cmath>

static constexpr double pingPongInterval = 120; // seconds
static constexpr double calmAfter = 60;
static constexpr double longestFrame = 1; // while the device sleeps no reply can be heard

using How = RequestEnd::How;

Service::Service(Game& game)
    : Component(game)
    , m_pingPongTime(clock().time() + pingPongInterval)
{
    using Server = RealtimeServerManager;
    const Server& server = the<Server>();
    connect(&server, &Server::extensionResponse, this, &Service::receive);
    connect(&server, &Server::connectionRetry, this, [this](double silence) {
        the<Loading>().showIndicator();
        listen(-silence);
    });
    connect(&server, &Server::connectionResume, this, [this] { the<Loading>().hideIndicator(); });
    connect(&server, &Server::connectionLost, this, &Service::lose);
    connect(&server, &Server::closed, this, &Service::endAll);

    on(this, "Unknown", [this](const ServerObjectMap&) {
        qCWarning(linkLog, "you've sent request without CMD to server");
        reload();
    });
    on(this, "Pong", [this](const ServerObjectMap&) {
        qCInfo(linkLog).noquote() << "Ping Time:" << std::ceil((clock().realTime() - m_pingSendTime) * 1000);
    });
}

void Service::on(const QObject* owner, const QString& name, const Reply& listener)
{
    registerOnce(m_listeners, name, listener, "push");
    if (owner != this) connect(owner, &QObject::destroyed, this, [this, name] { m_listeners.erase(name); });
}

// ---- out

std::shared_ptr<Request> submit(Game& game, std::shared_ptr<Request> request)
{
    return game.the<Service>().open(std::move(request));
}

static QString nameOf(const CommandTerms& terms)
{
    const QString& name = terms.name.isEmpty() ? terms.handler : terms.name;
    return terms.underHandler ? terms.handler + ": " + name : name;
}

static bool isPayment(const Request& request)
{
    return request.terms.pays || !request.price.amounts.empty();
}

/** The asker may leave its scene now, and what is said before would go with that. */
static Routine tellMissing(Component& service, QString resource)
{
    const auto& loading = service.the<Loading>();
    co_await until([&loading] { return !loading.isFaded(); });
    service.the<RouteManager>().open("ShortOf/" + resource);
}

std::shared_ptr<Request> Service::open(std::shared_ptr<Request> request)
{
    const CommandTerms& terms = request->terms;
    const auto isSame = [&](const auto& numbered) {
        const Request& open = *numbered.second.request;
        return open.terms.handler == terms.handler && open.terms.name == terms.name && open.keys == request->keys;
    };
    if (const auto found = std::ranges::find_if(m_open, isSame); found != m_open.end() && !terms.repeats) {
        Open& same = found->second;
        if (terms.wait > same.request->terms.wait) { // this asker can't go on without it
            same.request->terms.wait = terms.wait;
            same.block = the<InputBlocker>().block(this, nameOf(terms), InputBlocker::noLimit);
            showWaiting();
        }
        return same.request;
    }

    if (the<RealtimeServerManager>().isClosed()) {
        request->end({ .restarts = true });
        return request;
    }
    Open open { .request = request, .paid = request->price.take() };
    if (!open.paid) {
        tellMissing(*this, request->price.missing()->resource().name);
        request->end({ How::Refused, RequestEnd::tooDear });
        return request;
    }

    const qint64 number = post(terms, request->keys);
    if (!terms.answered) {
        request->end({ How::Accepted });
        return request;
    }
    if (terms.wait != Wait::None) open.block = the<InputBlocker>().block(this, nameOf(terms), InputBlocker::noLimit);
    m_open.emplace(number, std::move(open));
    showWaiting();
    return request;
}

qint64 Service::post(const CommandTerms& terms, ServerObjectMap keys)
{
    if (!terms.name.isEmpty()) keys.put("CMD", terms.name);
    if (terms.sendsUserId) keys.put("user_id", the<UserData>().userID());
    if (terms.underHandler) qCInfo(linkLog).noquote() << "[↑SEND] " + nameOf(terms) + ' ' + Wire::dump(keys);
    return the<RealtimeServerManager>().send(terms.handler, keys);
}

void Service::replaceHoldings(const std::function<void()>& replace)
{
    for (const auto& [number, open] : m_open)
        if (open.paid) open.request->price.giveBack();
    replace();
    for (auto& [number, open] : m_open)
        open.paid = open.request->price.take();
}

void Service::showWaiting()
{
    const bool waiting
        = std::ranges::any_of(m_open, [](const auto& open) { return open.second.request->terms.wait == Wait::Indicator; });
    if (waiting == std::exchange(m_showsWaiting, waiting)) return;
    waiting ? the<Loading>().showWaitingIndicator() : the<Loading>().hideWaitingIndicator();
}

// ---- waiting

void Service::update(double)
{
    const double now = clock().realTime();
    const double passed = std::min(now - std::exchange(m_lastUpdate, now), longestFrame);
    const auto& server = the<RealtimeServerManager>();
    if (server.isConnected() && !server.isReceiving()) listen(passed); // what comes in may be the reply

    const auto late = std::ranges::find_if(m_open, [](const auto& open) { return open.second.waited > patience; });
    if (late != m_open.end()) {
        const QString name = nameOf(late->second.request->terms);
        qCWarning(linkLog).noquote() << "No answer to" << name;
        if (isPayment(*late->second.request)) m_givenUp.emplace(late->first, name);
        end(std::move(m_open.extract(late).mapped()), {});
    }

    if (clock().time() <= m_pingPongTime) return;
    m_pingPongTime = clock().time() + pingPongInterval;
    if (!server.isConnected()) return;
    m_pingSendTime = clock().realTime();
    post({ .handler = "Ping" }, {});
}

void Service::listen(double seconds)
{
    for (auto& [number, open] : m_open)
        open.waited = std::max(0.0, open.waited + seconds);
    emit listened(seconds);
}

// ---- in

/** For a server that doesn't say which request it answers: it does so in order. 0: none, so this is a push. */
qint64 Service::oldestFor(const QString& cmd, const ServerObjectMap& reply) const
{
    const QStringList names { cmd, cmd + ": " + reply.record().get<QString>("CMD") };
    for (const auto& [number, name] : m_givenUp)
        if (names.contains(name)) return number;
    for (const auto& [number, open] : m_open)
        if (names.contains(nameOf(open.request->terms))) return number;
    return 0;
}

void Service::receive(const QString& cmd, const ServerObjectMap& params, std::optional<qint64> answers)
{
    m_pingPongTime = clock().time() + pingPongInterval;
    the<Loading>().hideIndicator();
    if (const qint64 number = answers ? *answers : oldestFor(cmd, params)) {
        m_givenUp.erase(m_givenUp.begin(), m_givenUp.upper_bound(number)); // nothing more comes for them
        if (auto open = m_open.extract(number)) answer(std::move(open.mapped()), cmd, params.record());
    } else if (const auto known = m_listeners.find(cmd); known != m_listeners.end()) {
        const ServerObjectMap push = params.record();
        run(cmd, push, [&push, listener = known->second] { // a copy: its owner may end meanwhile
            listener(push);
            return true;
        });
    }
}

/** Why a reply says no; nothing when it says yes. */
static std::optional<QString> refusalIn(const ServerObjectMap& reply, ErrorTest test)
{
    const auto error = reply.get<QString>("error");
    const QString why = error.isEmpty() ? QStringLiteral("unknown") : error;
    const auto refusedIf = [](bool refused, const QString& why) { return refused ? std::optional(why) : std::nullopt; };
    switch (test) {
    case ErrorTest::EqualsNone:
        return refusedIf(error != "none", why);
    case ErrorTest::NoneOrAbsent:
        return refusedIf(reply.has("error") && error != "none", why);
    case ErrorTest::ErrorPresent:
        return refusedIf(reply.has("error"), why);
    case ErrorTest::SuccessFlag:
        return refusedIf(!reply.get<bool>("success"), why);
    case ErrorTest::ErrorCode:
        return refusedIf(reply.has("error_code"), QString::number(reply.get<qint32>("error_code")));
    case ErrorTest::Rejected:
        return reply.has("reject") ? reply.get<QString>("reject") : refusedIf(reply.has("error"), why);
    case ErrorTest::NoTest:
        break;
    }
    return {};
}

void Service::answer(Open open, const QString& cmd, const ServerObjectMap& reply)
{
    const CommandTerms terms = open.request->terms;
    const QString name = terms.underHandler ? cmd + ": " + reply.record().get<QString>("CMD") : cmd;
    if (terms.underHandler) qCInfo(linkLog).noquote() << "[↓RECEIVE] " + name + ' ' + Wire::dump(reply);
    if (name != nameOf(terms)) {
        qCWarning(linkLog).noquote() << nameOf(terms) << "was answered as" << name;
        return end(std::move(open), {});
    }

    const ServerObjectMap verdict = reply.record();
    const std::optional<QString> error = refusalIn(verdict, terms.test);
    if (!verdict.ok() && isPayment(*open.request)) return end(std::move(open), {}); // it may have been a yes
    if (!error) {
        const bool taken = run(name, reply, [&] { return open.request->take(game(), reply); });
        return end(std::move(open), { .how = taken ? How::Accepted : How::Lost, .reply = reply.record() });
    }

    const bool unexpected = !terms.expected.contains(*error);
    const bool restarts = unexpected && terms.otherwise == Unexpected::Reload;
    end(std::move(open), { How::Refused, *error, reply.record(), restarts });
    if (restarts)
        unexpectedError(terms.errorPrefix, *error);
    else if (unexpected && !terms.errorPrefix.isEmpty())
        the<Analytics>().errorEvent(Severity::error, terms.errorPrefix + *error);
}

void Service::end(Open open, RequestEnd end)
{
    Request& request = *open.request;
    const bool needsLogin = end.lost() && !end.restarts && request.terms.onlyLoginTells;
    if (needsLogin) end.restarts = true;
    const bool unbooked = end && !request.books() && !request.isAwaited();
    if (open.paid && !end) request.price.giveBack();
    if (end)
        for (const auto& [currency, source, item, amount] : request.price.sinks)
            the<Analytics>().sinkEvent(currency, amount, source, item);
    open.block.release();
    showWaiting();
    request.end(end);
    if (needsLogin) reload();
    if (end.restarts) return;

    if (isPayment(request) && (end.lost() || unbooked)) the<HomeData>().request();
    if (end.lost() && request.terms.wait != Wait::None && request.terms.tellsLoss)
        DialogMessage::show(
            game(), { .message = isPayment(request) ? "no_answer_to_payment" : "no_answer", .title = "sorry" });
}

/** The connection has ended, and the next login will tell how things stand. */
void Service::endAll()
{
    the<Loading>().hideIndicator();
    m_givenUp.clear();
    for (auto& [number, open] : std::exchange(m_open, {}))
        end(std::move(open), { .restarts = true });
}

/** False, and reported, when the work has failed or has misread something. */
bool Service::run(const QString& command, const ServerObjectMap& params, const std::function<bool()>& work)
{
    const auto report = [&](const char* kind, const QString& message) {
        const QStringList parts { "service_exception", command, kind, message, message, {} };
        qCWarning(linkLog).noquote() << parts.join(" : ");
        the<Analytics>().errorEvent(Severity::error, parts.join(" : "));
    };
    try {
        const bool done = work();
        if (!params.ok()) report("unreadable", params.error());
        return done && params.ok();
    } catch (const std::exception& exception) {
        report(typeid(exception).name(), exception.what());
        return false;
    }
}

// ---- a new start

void Service::unexpectedError(const QString& prefix, const QString& error)
{
    qCWarning(linkLog).noquote() << prefix + error;
    if (!prefix.isEmpty()) the<Analytics>().errorEvent(Severity::error, prefix + error);
    const double now = clock().realTime();
    const bool comesBack = now < std::exchange(m_calmAt, now + calmAfter);
    if (!comesBack) return reload();
    the<Loading>().fadeOut(); // this has to be seen
    m_lastWord.stop();
    m_lastWord = reloadAfter({ .message = "unexpected_error_occured", .buttons = { "retry" }, .title = "error" });
}

void Service::reload()
{
    the<Loading>().restartFrom("Loading");
}

/** The connection is lost for good: whatever was going on is over. */
void Service::lose()
{
    endAll();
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
