#include "sign_in.h"

#include "data/build_settings.h"
#include "data/localization.h"
#include "data/user_data.h"
#include "engine/after.h"
#include "engine/device.h"
#include "kit/loading.h"
#include "link/account.h"
#include "link/analytics.h"
#include "link/credentials.h"
#include "link/link_log.h"
#include "link/push_token.h"
#include "link/realtime_server_manager.h"
#include "link/reply_steps.h"
#include "link/service.h"
#include "link/time_logger.h"
#include "login_steps.h"
#include "wire/names.h"

static constexpr double answerPatience = 20; // seconds that the server may take for one answer

using End = SignInResult::End;

SignIn::SignIn(Game& game)
    : Component(game)
{
    addLoginSteps(game);
    the<Account>(); // these two listen from the first login on
    the<PushToken>();

    using Server = RealtimeServerManager;
    const Server& server = the<Server>();
    connect(&server, &Server::connection, this, [this](bool success) {
        the<TimeLogger>().log(success ? "Connected" : "ConnectionFailed");
        m_connected.complete(success);
    });
    connect(&server, &Server::connectionFailed, this, [this](const QString& error) {
        qCWarning(linkLog) << "Connection failed!" << error;
        m_connected.complete(false);
    });
    connect(&server, &Server::connectionLost, this, [this] { end({ End::ConnectionLost }); });

    connect(&server, &Server::zoneJoined, this, [this] { answer(); });
    connect(&server, &Server::zoneLeft, this, [this] { answer(); });
    connect(&server, &Server::zoneJoinFailed, this, [this](int code, const QString& message) {
        qCWarning(linkLog) << "Login error! Error code:" << code << message;
        end({ End::Incomplete });
    });
    for (const char* command : { "QuickLogin", "CheckDevice", "UserData" })
        the<Service>().on(command, [this](const ServerObjectMap& reply) { answer(reply); });
}

Outcome<bool> SignIn::connectToServer(QString host, std::vector<int> ports)
{
    m_connected = {};
    ports.resize(3);
    the<RealtimeServerManager>().createServer(host, ports[0], ports[1], ports[2]);
    return m_connected.outcome();
}

Outcome<SignInResult> SignIn::signIn()
{
    m_run.stop();
    m_result = {};
    const Outcome<SignInResult> outcome = m_result.outcome();
    m_run = run();
    return outcome;
}

/** The whole way in. It waits for one answer after the other; where one doesn't come, `end` has the last word. */
Routine SignIn::run()
{
    auto& credentials = the<Credentials>();
    co_await credentials.load();
    if (credentials.areLocked()) co_return end({ End::Locked });

    // The sign-up zone lets in everybody. There the device shows its account, or gets a new one.
    co_await enterZone(the<Device>().id(), "-1", "SignupZone");
    the<TimeLogger>().log("JoinedSignupZone");
    const bool newUser = !credentials.exist();
    const Answer check = newUser ? checkDevice() : quickLogin(); // inside of co_await GCC 12 would do both
    const ServerObjectMap account = co_await check;

    if (account.has("user_token")) the<UserData>().setAccessToken(account.get<QString>("user_token"));
    if (account.has("error_code")) co_return end({ End::Refused, account.get<qint32>("error_code") });
    if (account.get<bool>("userExists")) co_return end({ End::AccountExists });
    if (newUser && !credentials.store(account)) co_return end({ End::Incomplete });
    if (newUser) reportSignUp(account.get<qint32>("default_gem"));
    emit accepted();

    // In the game zone the account is what counts, and it gets its data.
    co_await leaveZone();
    co_await enterZone(credentials.userName(), credentials.password(), "GameZone");
    the<TimeLogger>().log(newUser ? "SignedUp" : "LoggedIn");
    const ServerObjectMap data = co_await getUserData();
    const bool complete = the<LoginSteps>().apply(data);
    if (complete) the<TimeLogger>().log("UserDataReady");
    end({ complete ? End::SignedIn : End::Incomplete, 0, newUser });
}

SignIn::Answer SignIn::enterZone(const QString& userName, const QString& password, const QString& zone)
{
    the<RealtimeServerManager>().getClient()->login(userName, password, zone);
    return nextAnswer();
}

SignIn::Answer SignIn::leaveZone()
{
    the<RealtimeServerManager>().getClient()->logout();
    return nextAnswer();
}

SignIn::Answer SignIn::quickLogin()
{
    const auto& credentials = the<Credentials>();
    the<Service>().send("QuickLogin", {},
        ServerObjectMap()
            .put("uniqueID", the<Device>().id())
            .put("username", credentials.userName())
            .put("pass", credentials.password()));
    return nextAnswer();
}

SignIn::Answer SignIn::checkDevice()
{
    const QString language = nameOf(the<LocalizationManager>().getCurrentLanguage());
    the<Service>().send(
        "Signup", "CheckDevice", ServerObjectMap().put("uniqueID", the<Device>().id()).put("lang", language));
    return nextAnswer();
}

SignIn::Answer SignIn::getUserData()
{
    the<Service>().send("UserData", {},
        ServerObjectMap()
            .put("username", the<Credentials>().userName())
            .put("store", the<BuildSettings>().storeName())
            .put("version", Device::version())
            .put("platform", BuildSettings::getPlatform()));
    return nextAnswer();
}

void SignIn::reportSignUp(int gems)
{
    the<Analytics>().sourceEvent(Currency::gem, gems, ResourceSource::Gift, "Signup");
    the<Analytics>().desingEvent("Loading:NewUser:Signup");
}

SignIn::Answer SignIn::nextAnswer()
{
    m_answer = {};
    m_patience.stop();
    m_patience = after(*this, answerPatience, [this] { giveUp(); });
    return m_answer.outcome();
}

void SignIn::answer(const ServerObjectMap& reply)
{
    m_patience.stop();
    m_answer.complete(reply);
}

void SignIn::giveUp()
{
    qCWarning(linkLog, "The server doesn't answer");
    the<RealtimeServerManager>().disconnectServer(); // an answer that comes later is nobody's
    the<Loading>().hideIndicator();
    end({ End::Incomplete });
}

/** Answers whoever called. If the routine still waits for the server, it ends here, too. */
void SignIn::end(const SignInResult& result)
{
    m_patience.stop();
    m_result.complete(result);
    m_answer.cancel();
}
