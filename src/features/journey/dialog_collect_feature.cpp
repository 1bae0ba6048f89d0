/*
 * Hands an unlocked feature over to the menu once the player collects it. Collecting starts one
 * routine that updates the menu, finds the target, flies the picture there, raises the indicator
 * and closes the dialog. Input stays blocked for that whole time, since the steps rely on the menu
 * staying as it is.
 */
#include "dialog_collect_feature.h"

#include "engine/canvas.h"
#include "engine/input_blocker.h"
#include "engine/tween.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/flight_targets.h"
#include "menu/journey_gates.h"
#include "rewards/currency_animator.h"
#include "tournaments/tournament_menu.h"

// As the view shows it
static constexpr int featureIconSize = 440;
static constexpr QPointF featureIconPlace(0, 260);

DialogCollectFeature::DialogCollectFeature()
    : BaseDialog("Journey/CollectFeatureView")
{
    keyBinded = false;
}

void DialogCollectFeature::collect()
{
    // The exchange returns the old value, so a second tap finds true and can't start another
    // flight.
    if (std::exchange(m_collected, true)) return;
    emit collectedChanged();
    handOver();
}

/** Its own, or else the tab that leads to it. */
QQuickItem* DialogCollectFeature::place() const
{
    const auto& targets = the<FlightTargets>();
    if (QQuickItem* own = targets.of(feature.type)) return own;
    if (feature.indicator() == MenuIndicatorsManager::Events) return targets.of("eventsTab");
    return feature.indicator() == MenuIndicatorsManager::Clan ? targets.of("clanTab") : nullptr;
}

Routine DialogCollectFeature::handOver()
{
    const InputBlock block = the<InputBlocker>().block(this, "a feature flies to its place");
    // Comes before the target is looked up, because the menu is refreshed here. The flag must be
    // set before the signal, so that listeners read the new state.
    if (lastTier) { // the bar makes room for the battle pass
        the<JourneyGates>().complete = true;
        emit the<JourneyGates>().changed();
        the<MenuCarousel>().refresh();
    }
    auto& banners = the<TournamentMenu>();
    if (banners.moveToNewUserTournamentBanner(feature.medal())) {
        banners.lock(feature.medal());
        co_await seconds(0.4);
    }
    co_await seconds(0.2);

    // Looked up only after the waits, when the banners have had time to move.
    QQuickItem* target = place();
    // Kept as a flag because the item may be destroyed during the flight, and the last line still
    // needs to know whether there was one.
    const bool hasPlace = target;
    if (hasPlace) {
        const Routine flight = flyTo(target);
        co_await ended(flight); // also when its place is gone meanwhile
        if (feature.indicator() != MenuIndicatorsManager::None)
            the<MenuIndicatorsManager>().addIndicateValue(feature.indicator(), 1);
    }
    // Runs whether or not the banner was locked above, so no path leaves it locked.
    banners.unLock(feature.medal());
    co_await seconds(returnTime);
    close();
    if (lastTier && !hasPlace) DialogMessage::show(game(), { .message = "battle_pass_finished", .title = "error" });
}

Routine DialogCollectFeature::flyTo(QQuickItem* place)
{
    m_flying = true;
    emit takesOff();
    the<AudioManager>().play("RewardCalendarGainedReward");
    // Not awaited: the light fades while the picture already begins to move.
    flash(place, featureIconPlace, 1100);

    // The item can vanish during the animations. The guarded pointer then turns null, and the
    // landing sound and flash are left out.
    const QPointer<QQuickItem> target = place;
    const FlyingIcon icon(picture(), *place, featureIconPlace, featureIconSize);
    co_await Tween::scale(icon, 0.4, 0.7, 0.9).method(TweenMethod::easeOut);
    co_await Tween::scale(icon, 0.4, 0.7).method(TweenMethod::easeIn);
    co_await the<CurrencyAnimator>().animate(icon, target, { .currencyEndScale = 0.25, .targetScaleDuration = 0.12 });
    if (!target) co_return;
    the<AudioManager>().play("Blob");
    flash(target, Canvas::worldPosition(*target), 520);
}

Routine DialogCollectFeature::flash(QQuickItem* place, QPointF where, int size)
{
    const FlyingIcon light("rays", *place, where, size);
    // Runs alongside the fade below. Awaiting the fade keeps the light alive, as it is a local of
    // this routine.
    Tween::scale(light, 0.3, 0.3, 1).method(TweenMethod::easeOut);
    co_await Tween::alpha(light, 0.3, 1, 0).method(TweenMethod::easeIn);
}
