/*
 * Asks for the coins at the start, when the platform's web view starts closing and at the first
 * platform data. A tap opens the shop page if the platform is initialized, and otherwise requests
 * its data and waits until they come or fail. An inactive banner connects to nothing.
 */
#include "velmora_coin_banner.h"

#include "data/server_variables.h"
#include "studio/studio_log.h"
#include "studio/velmora_coins.h"
#include "studio/velmora_platform_handler.h"
#include "studio/velmora_platform_manager.h"

bool VelmoraCoinBanner::isActive() const
{
    return the<ServerVariables>().getValue("platform_banner_active", 1) == 1;
}

void VelmoraCoinBanner::start()
{
    if (!isActive()) return;
    const auto getCoin = [this] { the<VelmoraCoins>().getCoin(); };
    const auto& handler = the<VelmoraPlatformHandler>();
    connect(&the<VelmoraPlatformManager>(), &VelmoraPlatformManager::webViewStartedClosing, this, getCoin);
    connect(&handler, &VelmoraPlatformHandler::platformDataReceived, this, [this, getCoin] {
        setWaiting(false);
        // The exchange gives true from the second time on, so later platform data ask for no
        // coins.
        if (!std::exchange(m_hasHeard, true)) getCoin();
    });
    connect(&handler, &VelmoraPlatformHandler::platformDataFailed, this, [this](int code) {
        // A failure that no tap is waiting for stays silent.
        if (!m_waiting) return;
        qCWarning(studioLog, "OnPlatformDataFailed: %d", code);
        setWaiting(false);
        the<VelmoraPlatformManager>().tellUnavailable();
    });
    getCoin();
}

void VelmoraCoinBanner::onClick()
{
    if (auto& platform = the<VelmoraPlatformManager>(); platform.isInitialized()) return platform.openShopPage();
    setWaiting(true);
    the<VelmoraPlatformHandler>().getUserVelmoraPlatformData(false);
}

void VelmoraCoinBanner::setWaiting(bool waiting)
{
    m_waiting = waiting;
    emit changed();
}
