#include "opening.h"

#include "areas.h"
#include "engine/preferences.h"
#include "kit/loading.h"
#include "kit/view_url.h"
#include "wire/names.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>

void beginIn(Language language, Game& game)
{
    game.the<Preferences>().set("Lang", int(language));
    game.the<Preferences>().set("localization_name", nameOf(language)); // or the route service would name another one
}

std::unique_ptr<QQuickWindow> openGame(Game& game, QQmlEngine& engine, const QSize& size)
{
    installAreas(game);
    game.hangOn(engine);
    QQmlComponent view(&engine, QUrl("qrc:/qt/qml/Brisundal/App/Main.qml"));
    const QVariantMap initial { { "width", size.width() }, { "height", size.height() } };
    std::unique_ptr<QQuickWindow> window(qobject_cast<QQuickWindow*>(view.createWithInitialProperties(initial)));
    if (!window) {
        qCritical().noquote() << view.errorString();
        return nullptr;
    }

    // A thread of Qt's reads these while the first frame is painted. Read when they are shown, each holds up the game.
    for (const char* scene : { "Start/LoadingScene", "Menu/MenuScene", "Menu/HomePage" })
        new QQmlComponent(&engine, viewUrl(scene), QQmlComponent::Asynchronous, &engine);

    // The window opens with the curtain. Whatever takes longer comes behind it.
    const auto begin = [&game] { game.the<Loading>().loadScene("Loading"); };
    QObject::connect(window.get(), &QQuickWindow::frameSwapped, &game, begin, Qt::SingleShotConnection);
    return window;
}
