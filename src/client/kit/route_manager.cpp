#include "route_manager.h"

#include "engine/registry.h"
#include "loading.h"

RouteManager::RouteManager(Game& game)
    : Component(game)
{
}

void RouteManager::add(const QString& address, const OpenAction& openAction)
{
    registerOnce(m_places, address, openAction, "route");
}

void RouteManager::open(const QString& uri, const QString& source)
{
    if (uri.isEmpty()) return;
    const QString scene = uri.section('/', 0, 0);
    auto& loading = the<Loading>();
    if (!loading.hasScene(scene) || loading.sceneName() == scene)
        walk(uri);
    else
        loading.loadScene(scene, [this, uri, scene] {
            if (uri != scene) walkInNewScene(uri);
        });
    emit opened(uri, source);
}

Routine RouteManager::walkInNewScene(QString uri)
{
    co_await endOfFrame();
    co_await endOfFrame(); // every screen of the scene has built itself
    walk(uri);
}

void RouteManager::walk(const QString& uri) const
{
    const QStringList segments = uri.split('/');
    for (int depth = 1; depth <= segments.size(); ++depth) {
        const auto place = m_places.find(segments.mid(0, depth).join('/'));
        if (place != m_places.end()) place->second(segments.mid(depth).join('/'));
    }
}
