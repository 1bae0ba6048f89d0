/*
 * Prepares the menu's state before the views exist, then asks for home data behind the curtain.
 * `arrive` opens the curtain on the reply or when patience runs out, and keeps asking until
 * `homeDataReceived` sets `m_received`. The arrival steps begin with the opened curtain; level
 * changes and home data make them run again.
 */
#include "menu_arrival.h"

#include "arrival_steps.h"
#include "data/server_variables.h"
#include "data/tutorial_controller.h"
#include "data/user_data.h"
#include "engine/clock.h"
#include "engine/preferences.h"
#include "kit/loading.h"
#include "link/home_data.h"
#include "menu_carousel.h"
#include "menu_ui_manager.h"
#include "running_games.h"

static constexpr double patience = 6; // seconds behind the curtain
static constexpr double breath = 15; // between two requests

void MenuArrival::classBegin()
{
    Component::classBegin();
    the<MenuUIManager>().reset();
    the<RunningGames>().fillGamesList();
    the<MenuCarousel>().refresh();
    the<MenuCarousel>().stopCarousel(false);
}

void MenuArrival::start()
{
    auto& steps = the<ArrivalSteps>();
    // The connections are made before `arrive` sends its request, so that its reply finds them in
    // place.
    connect(&the<Loading>(), &Loading::curtainOpened, this, [&steps] { steps.begin(); });
    connect(&the<UserData>(), &UserData::levelChanged, this, [&steps] { steps.runAgain(); });
    connect(&the<HomeData>(), &HomeData::received, this, &MenuArrival::homeDataReceived);
    arrive();
}

bool MenuArrival::isFree() const
{
    return the<ArrivalSteps>().isFree();
}

Routine MenuArrival::arrive()
{
    if (the<UserData>().userID() < 0) {
        co_await nextFrame(); // a scene can't be left while it is being built
        the<Loading>().loadScene("Loading");
        co_return;
    }
    emit the<ArrivalSteps>().menuBegins();
    the<HomeData>().request();
    // Starting at 100, the wait ends with the reply, or after 106 without one.
    const double latest = clock().time() + patience;
    co_await until([this, latest] { return m_received || clock().time() > latest; });
    // After a timeout the curtain opens in any case. With a reply it stays closed here while the
    // main gameplay tutorial is being played.
    if (!m_received || !the<TutorialController>().isPlayingInMainGameplayTutorial()) the<Loading>().fadeOut();
    while (!m_received) {
        co_await seconds(breath);
        // Checked again, as the reply may have come during the 15 seconds.
        if (!m_received) the<HomeData>().request();
    }
}

void MenuArrival::homeDataReceived()
{
    m_received = true;
    static const char* const knownPlayerKeys[] = { "tutorial_dialog_shown", "automatically_set_name" };
    auto& preferences = the<Preferences>();
    // All three must hold: the server has the new onboarding on, the name is still "Guest", and
    // neither key is stored. `MenuUIManager::menuItemsAnalytics` relies on the "new_user" mark set
    // below.
    const bool isNew = the<ServerVariables>().getValue("tutorial_new_onboarding", 0) == 1
        && the<UserData>().playerName() == "Guest"
        && std::none_of(
            std::begin(knownPlayerKeys), std::end(knownPlayerKeys), [&](const char* key) { return preferences.has(key); });
    if (isNew) preferences.set("new_user", 1);
    the<MenuCarousel>().refresh();
    // Before the curtain has opened this merely leaves a wish, since the steps haven't begun.
    the<ArrivalSteps>().runAgain();
}
