#include "velmora_coins.h"

#include "data/resource_holdings.h"
#include "velmora_platform_manager.h"

VelmoraCoins::VelmoraCoins(Game& game)
    : Component(game)
    , holder(the<UserResourceManager>().predefine<NumericUserResource>("velmoraCoin"))
{
}

Routine VelmoraCoins::getCoin()
{
    auto& platform = the<VelmoraPlatformManager>();
    if (!platform.isInitialized()) co_return;
    const std::optional<int> balance = co_await platform.getCoinBalance();
    // As news from the server, so that a prize which is still being shown isn't counted twice
    if (balance) the<UserResourceManager>().initializeUser({ { holder->resource().id, *balance, {}, {} } });
}
