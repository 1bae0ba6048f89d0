/*
 * Decides which offer has the carousel's banner, and for how long. A turn is followed by a pause,
 * then by the next offer not yet shown. shouldCreate() sets a timer that refreshes the carousel
 * when turn or pause is over. The turn's end and the shown offers are kept in the preferences, so
 * both outlast a restart.
 */
#include "offer_banner_controller.h"

#include "data/main_tutorial_manager.h"
#include "data/network_time.h"
#include "data/server_variables.h"
#include "engine/preferences.h"
#include "kit/loading.h"
#include "menu/journey_gates.h"
#include "menu/menu_carousel.h"
#include "offers_manager.h"

static constexpr char turnEndKey[] = "current_shop_bundle_end_time";
static constexpr char droppedKey[] = "shop_bundle_banner_bought";

static const QString shownKey = "shop_bundle_banner_"; // and the offer's id

static QString shownKeyOf(int offerId)
{
    return shownKey + QString::number(offerId);
}

OfferBannerController::OfferBannerController(Game& game)
    : Component(game)
{
    connect(&the<OffersManager>(), &OffersManager::dropped, this, [this](int id) {
        // A dropped offer loses its mark, and the next shouldCreate() begins with a pause.
        the<Preferences>().remove(shownKeyOf(id));
        the<Preferences>().set(droppedKey, 1);
    });
}

double OfferBannerController::secondsLeftOfTurn() const
{
    const auto end = QDateTime::fromString(the<Preferences>().get<QString>(turnEndKey), Qt::ISODateWithMs);
    // Negative once the turn is over. Without a stored end it is minus infinity, so that adding
    // the pause never gives a rest to wait for.
    return end.isValid() ? double(the<NetworkTime>().now().msecsTo(end)) / 1000 : -qInf();
}

bool OfferBannerController::wasShown(const shopBundleClass& offer) const
{
    return the<Preferences>().has(shownKeyOf(offer.id));
}

const shopBundleClass* OfferBannerController::shouldCreate()
{
    const auto& offers = the<OffersManager>();
    // True as long as the main tutorial has not reached its end.
    const bool isTaught
        = the<MainTutorialManager>().currentTutorialState() != MainTutorialManager::NewMainTutorialStates::EndOfTutorial;
    if (!offers.shouldCreate() || isTaught || the<JourneyGates>().isPending()) return nullptr;

    auto& preferences = the<Preferences>();
    const int pause = the<ServerVariables>().getValue("offer_banner_cool_down_time", 20);
    const bool dropped = preferences.get<int>(droppedKey) == 1;
    // With a pause of 20, a turn that ended 5 seconds ago leaves 15 to wait. After a drop the full
    // 20 are waited.
    if (dropped || (!turnRuns() && secondsLeftOfTurn() + pause > 0)) {
        preferences.remove(droppedKey);
        m_next.stop();
        if (offers.bundlesByPriority().empty() || !wasShown(offers.bundlesByPriority().back()))
            m_next = refreshIn(dropped ? pause : secondsLeftOfTurn() + pause, true);
        return nullptr;
    }

    const shopBundleClass* offer = choose();
    // Only an offer without a mark starts a turn; a marked one uses up what is left of the running
    // turn.
    if (offer && !wasShown(*offer)) {
        preferences.set(shownKeyOf(offer->id), offer->id);
        const int turn = the<ServerVariables>().getValue("offer_banner_change_time", 20);
        preferences.set(turnEndKey, the<NetworkTime>().now().addSecs(turn).toString(Qt::ISODateWithMs));
    }
    if (!offer || !turnRuns()) return nullptr;
    m_next.stop();
    m_next = refreshIn(secondsLeftOfTurn(), false);
    return offer;
}

/** One that is about to end isn't worth a turn, and those behind it wait for it to go. */
const shopBundleClass* OfferBannerController::choose() const
{
    constexpr int shortestLife = 1800; // seconds
    const auto& offers = the<OffersManager>();
    for (const shopBundleClass& offer : offers.bundlesByPriority()) {
        if (turnRuns()) return &offer;
        if (!wasShown(offer)) return offers.timeLeft(offer) > shortestLife ? &offer : nullptr;
    }
    return nullptr;
}

Routine OfferBannerController::refreshIn(double wait, bool endsPause)
{
    co_await realSeconds(wait);
    // Without a stored end, shouldCreate() can't fall into the same pause again. This is done
    // outside the menu, too, where no refresh follows.
    if (endsPause) the<Preferences>().remove(turnEndKey);
    if (the<Loading>().sceneName() == "Menu") the<MenuCarousel>().refresh();
}
