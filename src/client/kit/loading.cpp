#include "loading.h"

#include "audio_manager.h"
#include "dialog_manager.h"
#include "engine/registry.h"
#include "view_url.h"

#include <QLoggingCategory>

Q_LOGGING_CATEGORY(scenes, "brisundal.scenes")

static constexpr double closingTime = 0.7;
static constexpr double openingTime = 0.5;
static constexpr double longestChange = 30; // a scene may wait for a request, and that for its time-out

Loading::Loading(Game& game)
    : Component(game)
{
}

void Loading::addScene(const QString& name, const QString& view)
{
    registerOnce(m_views, name, viewUrl(view), "scene");
}

void Loading::loadScene(const QString& name, std::function<void()> beforeStart)
{
    if (!m_views.contains(name)) qFatal("No folder has brought the scene %s", qPrintable(name));
    if (m_restarting) return;
    m_nextScene = name;
    m_beforeStart = std::move(beforeStart);
    if (m_closing) return; // the latest request wins
    the<AudioManager>().stopLoop(true); // what sounds without end belongs to the old scene
    the<AudioManager>().stopBackGroundMusic();
    // Anew when one scene leads to the next behind the curtain: each may wait that long
    if (!m_scene.isEmpty()) m_block = the<InputBlocker>().block(this, "the scene changes to " + name, longestChange);
    if (m_faded) return replaceScene();

    m_closing = true;
    setFaded(true);
    the<AudioManager>().play("LoadingIn");
    m_moving.stop();
    m_moving = change();
}

void Loading::restartFrom(const QString& name)
{
    m_restarting = false;
    loadScene(name);
    m_restarting = true;
}

Routine Loading::change()
{
    co_await seconds(closingTime);
    m_closing = false;
    replaceScene();
}

void Loading::replaceScene()
{
    the<DialogManager>().closeAll();
    m_scene.clear();
    emit sceneChanged(); // the old one is gone, even when the next one is the same again
    if (const auto beforeStart = std::exchange(m_beforeStart, {})) beforeStart();
    m_sceneName = m_nextScene;
    m_scene = m_views.value(m_sceneName);
    emit sceneChanged();
}

void Loading::fadeOut()
{
    if (m_closing) return; // an old scene speaks: the new one will say when it is ready
    m_restarting = false;
    m_block.release();
    if (!m_faded) return;
    setFaded(false);
    the<AudioManager>().play("LoadingOut");
    m_moving.stop();
    m_moving = open();
}

Routine Loading::open()
{
    co_await seconds(openingTime);
    qCInfo(scenes).noquote() << m_sceneName << "is open";
    emit curtainOpened();
}

void Loading::setFaded(bool faded)
{
    m_faded = faded;
    emit fadedChanged();
}

void Loading::setIndicator(bool& indicator, bool on)
{
    if (indicator == on) return;
    indicator = on;
    emit indicatorsChanged();
}
