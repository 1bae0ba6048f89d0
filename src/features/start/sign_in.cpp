#include "sign_in.h"

#include "data/build_settings.h"
#include "data/localization.h"
#include "data/main_tutorial_manager.h"
#include "data/user_data.h"
#include "engine/device.h"
#include "engine/preferences.h"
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

static const Command<> quickLoginCommand {
    { .handler = "QuickLogin", .test = ErrorTest::ErrorCode, .otherwise = Unexpected::Tell }
};
static const Command<> checkDeviceCommand {
    { .handler = "Signup", .name = "CheckDevice", .test = ErrorTest::ErrorCode, .otherwise = Unexpected::Tell }
};
static const Command<> userDataCommand { { .handler = "UserData", .test = ErrorTest::NoTest } };

using End = SignInResult::End;

static const QString ownerKey = Preferences::keep("last_player"); // whose preferences these are
static constexpr int nobody = 0;

SignIn::SignIn(Game& game)
    : Component(game)
{
    addLoginSteps(game);
    connect(&the<Service>(), &Service::listened, this, &SignIn::wait);
    the<Account>(); // these two listen from the first login on, as the service does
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

    connect(&server, &Server::zoneJoined, this, &SignIn::zoneChanged);
    connect(&server, &Server::zoneLeft, this, &SignIn::zoneChanged);
    connect(&server, &Server::zoneJoinFailed, this, [this](int code, const QString& message) {
        qCWarning(linkLog) << "Login error! Error code:" << code << message;
        end({ End::Incomplete });
    });
}

Outcome<bool> SignIn::connectToServer(QString host, std::vector<int> ports, bool encryptLoopback)
{
    m_connected = {};
    ports.resize(3);
    the<RealtimeServerManager>().createServer(host, ports[0], ports[1], ports[2], encryptLoopback);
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
    if (newUser) handPreferencesTo(nobody);
    const auto check = newUser ? checkDevice() : quickLogin();
    const Answer<> account = co_await check;

    if (account.reply.has("user_token")) the<UserData>().setAccessToken(account.reply.get<QString>("user_token"));
    if (!account) co_return endWithout(account);
    if (account->get<bool>("userExists")) co_return end({ End::AccountExists });
    if (newUser && !credentials.store(*account)) co_return end({ End::Incomplete });
    if (newUser) reportSignUp(account->get<qint32>("default_gem"));
    emit accepted(newUser);

    // In the game zone the account is what counts, and it gets its data.
    co_await leaveZone();
    co_await enterZone(credentials.userName(), credentials.password(), "GameZone");
    the<TimeLogger>().log(newUser ? "SignedUp" : "LoggedIn");
    const Answer<> data = co_await getUserData();
    if (!data) co_return endWithout(data);
    const auto player = read<UserRecord>(*data, "user_data");
    if (player && player->id > 0) handPreferencesTo(player->id);
    const bool complete = the<LoginSteps>().apply(*data);
    if (complete) the<TimeLogger>().log("UserDataReady");
    end({ complete ? End::SignedIn : End::Incomplete });
}

/**
 * Those of another player go, whichever way this one came, and before anybody reads them. Only now: the scene from which
 * somebody logs out or in writes some to its last moment.
 */
void SignIn::handPreferencesTo(int player)
{
    auto& preferences = the<Preferences>();
    const int former = preferences.get<int>(ownerKey, nobody);
    preferences.set(ownerKey, player);
    if (former == nobody || former == player) return;
    the<Credentials>().forgetPlayer();
    if (player != nobody) the<MainTutorialManager>().endTutorial(); // whoever has an account has played before
}

Outcome<Answer<>> SignIn::quickLogin()
{
    const auto& credentials = the<Credentials>();
    return ask(game(), quickLoginCommand,
        ServerObjectMap()
            .put("uniqueID", the<Device>().id())
            .put("username", credentials.userName())
            .put("pass", credentials.password()));
}

Outcome<Answer<>> SignIn::checkDevice()
{
    const QString language = nameOf(the<LocalizationManager>().getCurrentLanguage());
    return ask(game(), checkDeviceCommand, ServerObjectMap().put("uniqueID", the<Device>().id()).put("lang", language));
}

Outcome<Answer<>> SignIn::getUserData()
{
    return ask(game(), userDataCommand,
        ServerObjectMap()
            .put("username", the<Credentials>().userName())
            .put("store", the<BuildSettings>().storeName())
            .put("version", Device::version())
            .put("platform", BuildSettings::getPlatform()));
}

void SignIn::reportSignUp(int gems)
{
    the<Analytics>().sourceEvent(Currency::gem, gems, ResourceSource::Gift, "Signup");
    the<Analytics>().desingEvent("Loading:NewUser:Signup");
}

// ---- zones

Outcome<bool> SignIn::enterZone(const QString& userName, const QString& password, const QString& zone)
{
    the<RealtimeServerManager>().getClient()->login(userName, password, zone);
    return zoneChange();
}

Outcome<bool> SignIn::leaveZone()
{
    the<RealtimeServerManager>().getClient()->logout();
    return zoneChange();
}

Outcome<bool> SignIn::zoneChange()
{
    m_zoneChanged = {};
    m_waited = 0;
    return m_zoneChanged.outcome();
}

void SignIn::zoneChanged()
{
    m_waited.reset();
    m_zoneChanged.complete(true);
}

/** Entering and leaving are no commands, so nobody else minds how long they take. */
void SignIn::wait(double seconds)
{
    if (!m_waited) return;
    m_waited = std::max(0.0, *m_waited + seconds);
    if (*m_waited > Service::patience) giveUp();
}

// ---- the end

void SignIn::endWithout(const RequestEnd& request)
{
    if (request.restarts) return end({ End::ConnectionLost });
    if (request.refused()) return end({ End::Refused, request.error.toInt() });
    giveUp();
}

void SignIn::giveUp()
{
    qCWarning(linkLog, "The server doesn't answer");
    the<RealtimeServerManager>().disconnectServer(); // an answer that comes later is nobody's
    end({ End::Incomplete });
}

/** Answers whoever called. If the routine still waits for the server, it ends here, too. */
void SignIn::end(const SignInResult& result)
{
    m_waited.reset();
    m_result.complete(result);
    m_zoneChanged.cancel();
}
