#include "game.h"

#include "clock.h"
#include "component.h"
#include "drawings.h"
#include "frames.h"
#include "kept_views.h"

#include <QGuiApplication>
#include <QQmlEngine>
#include <QStandardPaths>
#include <QThread>

static const char gameProperty[] = "game";

/**
 * Left to itself, Qt compiles a function of QML's at its third call. Most that run while a view opens aren't called often,
 * and compiling them was up to a sixth of the time. Qt reads this whenever an engine is made.
 */
[[maybe_unused]] static const bool compilesOnlyWhatIsBusy = qputenv("QV4_JIT_CALL_THRESHOLD", "30");

Game::Game()
    : Game(Settings())
{
}

Game::Game(const Settings& settings)
    : m_settings(settings)
    , m_clock(std::make_unique<Clock>(settings.byHand))
    , m_frames(std::make_unique<Frames>(*m_clock))
{
    if (m_settings.folder.isEmpty()) m_settings.folder = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    if (auto* application = qobject_cast<QGuiApplication*>(QCoreApplication::instance()))
        connect(application, &QGuiApplication::applicationStateChanged, this, [this](Qt::ApplicationState state) {
            if (state == Qt::ApplicationSuspended)
                m_clock->pause();
            else
                m_clock->resume();
        });
}

Game::~Game()
{
    m_frames->halt();
    // A list lets go of its rows with deleteLater, and the components in them mustn't outlive their game
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    qDeleteAll(findChildren<Component*>(Qt::FindDirectChildrenOnly));
    while (!m_singles.empty()) {
        const Single last = m_singles.back();
        m_singles.pop_back();
        last.destroy(last.instance);
    }
}

Game& Game::of(const QObject* object)
{
    if (const auto* component = qobject_cast<const Component*>(object); component && component->m_game)
        return component->game();
    const auto* engine = qobject_cast<const QQmlEngine*>(object);
    if (!engine) engine = qmlEngine(object);
    Game* game = engine ? engine->property(gameProperty).value<Game*>() : nullptr;
    if (!game) qFatal("%s was made outside a game", object ? object->metaObject()->className() : "Something");
    return *game;
}

/**
 * Left to itself, Qt 6.4 tells the thread that reads pictures to end and then wakes it, which crashes the game as it closes
 * when the thread was quicker.
 */
static void endItsThreadFirst(QQmlEngine& engine)
{
    QObject::connect(&engine, &QObject::destroyed, [&engine] {
        for (QThread* reader : engine.findChildren<QThread*>(Qt::FindDirectChildrenOnly)) {
            reader->quit();
            reader->wait();
        }
    });
}

void Game::hangOn(QQmlEngine& engine)
{
    engine.setProperty(gameProperty, QVariant::fromValue(this));
    engine.addImportPath(QStringLiteral("qrc:/qt/qml"));
    KeptViews::in(engine);
    Drawings::in(engine);
    endItsThreadFirst(engine);
    m_frames->play(m_settings.byHand);
}

void Game::join(Component& component)
{
    if (!component.parent()) component.setParent(this);
    component.join(*this);
    component.classBegin(); // as QML would
}

void Game::ready(Component& component)
{
    component.componentComplete();
}
