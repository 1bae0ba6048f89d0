#include "opening.h"

#include "areas.h"
#include "engine/preferences.h"
#include "kit/loading.h"
#include "wire/names.h"

#include <QQmlApplicationEngine>
#include <QQuickWindow>

void beginIn(Language language, Game& game)
{
    game.the<Preferences>().set("Lang", int(language));
    game.the<Preferences>().set("localization_name", nameOf(language)); // or the route service would name another one
}

QQuickWindow* openGame(Game& game, QQmlApplicationEngine& engine, int height)
{
    installAreas(game);
    game.hangOn(engine);
    engine.setInitialProperties({ { "height", height } });
    engine.load("qrc:/qt/qml/Brisundal/App/Main.qml");
    auto* window = qobject_cast<QQuickWindow*>(engine.rootObjects().value(0));
    if (!window) return nullptr;

    // The window opens with the curtain. Whatever takes longer comes behind it.
    const auto begin = [&game] { game.the<Loading>().loadScene("Loading"); };
    QObject::connect(window, &QQuickWindow::frameSwapped, &game, begin, Qt::SingleShotConnection);
    return window;
}
