#include "dialog_collect_feature.h"

#include "engine/input_blocker.h"
#include "kit/audio_manager.h"
#include "kit/flight_targets.h"
#include "rewards/currency_animator.h"

DialogCollectFeature::DialogCollectFeature()
    : BaseDialog("Journey/CollectFeatureView")
{
    keyBinded = false;
}

Routine DialogCollectFeature::fly()
{
    if (m_flying) co_return;
    if (QQuickItem* place = the<FlightTargets>().of(feature.type)) {
        const InputBlock block = the<InputBlocker>().block(this, "a feature flies to its place");
        m_flying = true;
        emit takesOff();
        the<AudioManager>().play("RewardCalendarGainedReward");
        const CurrencyAnimator::Flight icon { picture(), 1, {}, place };
        co_await the<CurrencyAnimator>().animate(icon, 2.4);
        the<AudioManager>().play("Blob");
        if (feature.indicator() != MenuIndicatorsManager::None)
            the<MenuIndicatorsManager>().addIndicateValue(feature.indicator(), 1);
        co_await seconds(0.4);
    }
    close();
}
