#include "game_state_manager.h"

#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "link/service.h"
#include "match.h"

GameStateManager::GameStateManager(Game& game)
    : Component(game)
{
    connect(&the<Loading>(), &Loading::sceneChanged, this, &GameStateManager::requestGameData);
}

void GameStateManager::enter(StartRequest request, Pace pace)
{
    m_pace = pace;
    m_request = std::move(request);
    the<Loading>().loadScene(sceneName);
}

bool GameStateManager::isLive() const
{
    return m_pace == Pace::Live && the<Loading>().sceneName() == sceneName;
}

void GameStateManager::refresh(const StartRequest& request)
{
    if (the<Match>().state() == Match::Finished) return; // the server may have forgotten it
    m_asking.stop();
    m_asking = request();
}

void GameStateManager::requestGameData()
{
    m_asking.stop();
    const auto& loading = the<Loading>();
    if (loading.scene().isEmpty()) return;
    const StartRequest request = std::exchange(m_request, {}); // whoever was led elsewhere on the way wants no match later
    if (loading.sceneName() != sceneName) return;
    if (request)
        m_asking = request();
    else
        leaveForTheMenu(); // an address has led here
}

Routine GameStateManager::leaveForTheMenu()
{
    co_await nextFrame(); // a scene can't be left while it is being built
    the<Loading>().loadScene("Menu");
}

Routine GameStateManager::leaveWith(QString message, bool reloads, QString scene)
{
    Loading& loading = the<Loading>();
    co_await nextFrame();
    loading.loadScene(scene);
    co_await until([&loading] { return !loading.isFaded(); });
    if (loading.sceneName() != scene) co_return; // that has failed as well, and says so itself
    if (message == "no_gem")
        co_await offerGems("sorry");
    else
        co_await DialogMessage::show(game(), { .message = message, .title = "sorry" })->answer();
    if (reloads) the<Service>().reload();
}

Routine GameStateManager::offerGems(QString title)
{
    const DialogMessage* box = DialogMessage::show(
        game(), { .message = "no_gem", .buttons = { "back", "shop" }, .title = title, .picture = "gem" });
    if (co_await box->answer() == 1) the<RouteManager>().open("Shop/InGame");
}
