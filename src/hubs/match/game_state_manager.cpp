#include "game_state_manager.h"

#include "kit/dialog_message.h"
#include "kit/loading.h"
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
    if (!loading.scene().isEmpty() && loading.sceneName() == sceneName) m_asking = m_request();
}

Routine GameStateManager::leaveWith(QString message, bool reloads)
{
    Loading& loading = the<Loading>();
    co_await nextFrame();
    loading.loadScene("Menu");
    co_await until([&loading] { return loading.sceneName() == "Menu" && !loading.isFaded(); });
    const DialogMessage* box = DialogMessage::show(game(), { .message = message, .title = "sorry" });
    co_await box->answer();
    if (reloads) the<Service>().reload();
}
