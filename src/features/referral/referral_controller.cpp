#include "referral_controller.h"

#include "studio/velmora_platform_manager.h"

void ReferralController::start()
{
    connect(
        &the<VelmoraPlatformManager>(), &VelmoraPlatformManager::webViewStartedClosing, this, [this] { getIndicator(); });
    getIndicator();
}

Routine ReferralController::getIndicator()
{
    auto& platform = the<VelmoraPlatformManager>();
    co_await until([&platform] { return platform.isInitialized(); });
    m_amount = (co_await platform.getReferralCollectableRewardCount()).value_or(m_amount);
    emit amountChanged();
}
