/*
 * Fetches the token for the studio's platform, caches it with the linked flag, and passes both to
 * `VelmoraPlatformManager`. It also acts on that manager's signals for a new login and a logout.
 * `getUserVelmoraPlatformData` is the way in: it hands over the cache or starts a fetch, and the
 * outcome is told by `platformDataReceived` or `platformDataFailed`.
 */
#include "velmora_platform_handler.h"

#include "data/server_variables.h"
#include "data/user_data.h"
#include "engine/device.h"
#include "kit/dialog_message.h"
#include "link/credentials.h"
#include "link/service.h"
#include "velmora_platform_manager.h"

static const Command<> getAccessToken {
    { .handler = "VelmoraPlatform", .name = "GetAccessToken", .underHandler = true, .test = ErrorTest::NoTest },
};

static const Command<> loginWithToken {
    {
        .handler = "VelmoraPlatform",
        .name = "LoginWithToken",
        .underHandler = true,
        .test = ErrorTest::SuccessFlag,
        .otherwise = Unexpected::Tell,
        .wait = Wait::Indicator,
        .tellsLoss = false,
    },
    [](Game& game, const ServerObjectMap& reply, const ServerObjectMap&) { onUserSignIn(game, reply); },
};

bool onUserSignIn(Game& game, const ServerObjectMap& reply)
{
    // The credentials have to be stored before the reload, which is skipped when the reply can't
    // provide them.
    if (!game.the<Credentials>().store(reply)) return false;
    game.the<Service>().reload();
    return true;
}

VelmoraPlatformHandler::VelmoraPlatformHandler(Game& game)
    : Component(game)
{
    const auto& platform = the<VelmoraPlatformManager>();
    connect(&platform, &VelmoraPlatformManager::newLoginReceived, this,
        [this](const QString& token) { loginWithAccessToken(token); });
    connect(&platform, &VelmoraPlatformManager::logOutReceived, this, &VelmoraPlatformHandler::logOut);
}

void VelmoraPlatformHandler::getUserVelmoraPlatformData(bool invalidateCache)
{
    if (invalidateCache) {
        m_cached.reset();
        // Ends a fetch under way, so that its older answer can't fill the cache and a new one
        // starts below.
        m_fetching.stop();
    }
    // `exchange` notes the new owner and yields the former one, so the manager forgets its state
    // once per change of player.
    if (const int player = the<UserData>().userID(); std::exchange(m_tokenOwner, player) != player)
        the<VelmoraPlatformManager>().forget();

    if (m_cached)
        handOver();
    else if (!m_fetching.running())
        m_fetching = fetch();
}

Routine VelmoraPlatformHandler::fetch()
{
    constexpr int granted = 200;
    const Answer<> answer = co_await ask(game(), getAccessToken);
    // A reply without a code counts as 0, which is not granted.
    const int code = read<int>(*answer, "code").value_or(0);
    if (code == granted) {
        ServerObjectMap members;
        // The keys are lowered first, so the fields are found however the server writes their
        // case.
        for (const QString& key : answer->keys())
            members.put(key.toLower(), *answer->find(key));
        m_cached = read<UserVelmoraPlatformData>(members);
    }
    if (m_cached)
        handOver();
    else if (!answer.restarts)
        emit platformDataFailed(code);
}

void VelmoraPlatformHandler::handOver()
{
    const bool isDevelopment = the<ServerVariables>().getValue("platform_dev_mode", false);
    the<VelmoraPlatformManager>().initialize(m_cached->token, m_cached->isLinked, isDevelopment);
    emit platformDataReceived();
}

// The token is taken by value, because the routine still needs it after the caller's string may be
// gone.
Routine VelmoraPlatformHandler::loginWithAccessToken(QString token)
{
    const auto keys = ServerObjectMap().put("token", token).put("unique_id", the<Device>().id());
    const Answer<> answer = co_await ask(game(), loginWithToken, keys);
    // With credentials in the reply, the command's own booking has already dealt with the sign-in.
    if (answer.restarts || (answer && Credentials::areIn(*answer))) co_return;
    // Sets the linked flag back to what the last fetch said, or to false without one.
    the<VelmoraPlatformManager>().setIsLinkedToAccount(m_cached && m_cached->isLinked);
    DialogMessage::show(game(), { .message = "unknown_error", .title = "error" });
}

void VelmoraPlatformHandler::logOut()
{
    m_cached.reset();
    the<VelmoraPlatformManager>().forget();
    // Comes after the cache and the manager are cleared, so the new start finds no token of the
    // old account there.
    the<Credentials>().startAnew();
}
