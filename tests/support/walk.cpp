#include "walk.h"

#include "app/opening.h"
#include "data/build_settings.h"
#include "data/main_tutorial_manager.h"
#include "data/user_data.h"
#include "engine/input_blocker.h"
#include "engine/preferences.h"
#include "engine/random.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/home_data.h"
#include "loopback.h"
#include "menu/arrival_steps.h"
#include "rewards/menu_currency_animation.h"
#include "seed.h"
#include "sight.h"
#include "view_stage.h"
#include "warnings.h"

#include <QDesktopServices>
#include <QQmlEngine>
#include <QQmlIncubationController>

// In seconds of play
static constexpr double frameTime = 0.04;
static constexpr double patience = 60;

/** Links lead out of the game. */
class Browser : public QObject {
    Q_OBJECT

public:
    Browser()
    {
        for (const char* scheme : schemes)
            QDesktopServices::setUrlHandler(scheme, this, "open");
    }
    ~Browser() override
    {
        for (const char* scheme : schemes)
            QDesktopServices::unsetUrlHandler(scheme);
    }

    Q_INVOKABLE void open(const QUrl& address) { opened << address.toString(); }
    QStringList opened;

private:
    static constexpr const char* schemes[] = { "https", "http", "mailto", "market" };
};

struct Walk::World {
    Warnings warnings { Warnings::OwnLogs::Pass };
    QTemporaryDir serverFolder, deviceFolder;
    QDateTime now = Clock(true).device();
    Loopback loopback;
    Browser browser;
    std::unique_ptr<LocalServer> server;
    Player player;
    QString pictureFolder;
    int pictures = 0;

    // The program, while it runs
    std::unique_ptr<Game> game;
    FromSource source;
    std::unique_ptr<QQmlEngine> engine;
    std::unique_ptr<QQuickWindow> window;
    std::unique_ptr<Unpainted> unpainted;

    Sight sight() const { return { *window, game->the<LocalizationManager>() }; }
};

Walk::Walk()
    : m_world(std::make_unique<World>())
{
    World& world = *m_world;
    StepDriver::installed();
    world.server = std::make_unique<LocalServer>(LocalServer::Settings { .folder = world.serverFolder.path(),
        .content = inSource("assets/content"),
        .socketPort = 0,
        .httpPort = 0,
        .encryption = {},
        .clock = [&world] { return world.now.toMSecsSinceEpoch(); } });
    world.server->random().seed(testSeed());
    world.server->situations.instantOpponents = true;
    if (const QString error = world.server->start(); !error.isEmpty()) qFatal("%s", qPrintable(error));
}

Walk::~Walk() = default;

void Walk::take(const QString& name, const std::function<void(Walk&)>& steps)
{
    Walk walk;
    QDir folder("walks/" + name);
    folder.removeRecursively();
    walk.m_world->pictureFolder = folder.absolutePath();
    try {
        steps(walk);
        if (walk.m_world->game) walk.pass(frameTime); // for the warnings of the last step
    } catch (const Failure& failure) {
        if (walk.m_world->window) walk.save("failed");
        const QString text = failure.what + "; see " + folder.absolutePath();
        QTest::qFail(qPrintable(text), failure.line.file_name(), int(failure.line.line()));
    }
}

void Walk::check(bool holds, const QString& otherwise, Line line)
{
    if (!holds) throw Failure { otherwise, line };
}

// ---- the program

void Walk::start(const Player& player, Line line)
{
    launch(player, line);
    clearTheWay(line);
    if (player.veteran) {
        server().makeVeteran(the<UserData>().userID());
        restart(0, line);
        clearTheWay(line);
        the<ArrivalSteps>().begin(); // an offer holds back until nothing else greets
        clearTheWay(line);
    }
    see("menu", line);
}

void Walk::launch(const Player& player, Line line)
{
    m_world->player = player;
    m_world->game = std::make_unique<Game>(Game::Settings { m_world->deviceFolder.path(), true });
    beginIn(player.language, game());
    if (!player.tutorials) { // they have walks of their own
        the<MainTutorialManager>().changeState(MainTutorialManager::NewMainTutorialStates::EndOfTutorial);
        for (const char* told :
            { "tutorial_menu_hint", "tutorial_rules_info", "battle_pass_introduced", "coin_tutorial_shown" })
            the<Preferences>().set(told, 1);
    }
    open(line);
}

void Walk::restart(double hoursLater, Line line)
{
    World& world = *m_world;
    world.unpainted.reset();
    world.window.reset();
    world.engine.reset();
    world.game.reset();
    world.loopback.drain(&server());
    world.now = world.now.addMSecs(qint64(hoursLater * 3600'000));
    server().time().runDue();
    world.game = std::make_unique<Game>(Game::Settings { world.deviceFolder.path(), true });
    open(line);
}

void Walk::open(Line line)
{
    World& world = *m_world;
    the<Random>().seed(testSeed());
    game().clock().setDevice(world.now);
    the<BuildSettings>().setRouteEndpoints({ "http://127.0.0.1:" + QString::number(server().settings().httpPort) });
    world.engine = std::make_unique<QQmlEngine>();
    world.engine->addUrlInterceptor(&world.source);
    world.window = openGame(game(), *world.engine, { 1080, world.player.height });
    check(bool(world.window), "The window can't be made: " + world.warnings.take().join('\n'), line);
    world.unpainted = std::make_unique<Unpainted>(*world.window);
    world.window->requestActivate();
    check(QTest::qWaitForWindowActive(world.window.get(), 60000), "The window doesn't get the keys", line);
    frame(line);
}

// ---- time

void Walk::frame(Line line)
{
    World& world = *m_world;
    check(bool(world.game), "A walk begins with start or launch", line);
    world.now = world.now.addMSecs(qRound(frameTime * 1000));
    server().time().runDue();
    world.loopback.drain(&server());
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    StepDriver::installed().step(frameTime);
    world.unpainted->layOut();
    // Lists make their next rows in the machine's spare time, on which no walk may depend
    if (QQmlIncubationController* rows = world.engine->incubationController()) rows->incubateFor(10'000);
    const QStringList warnings = world.warnings.take();
    if (!warnings.isEmpty()) throw Failure { warnings.join('\n'), line, true };
}

void Walk::pass(double seconds, Line line)
{
    for (double left = seconds; left > 1e-9; left -= frameTime)
        frame(line);
}

bool Walk::wait(const std::function<bool()>& holds, Line line)
{
    for (double waited = 0; !holds(); waited += 3 * frameTime) { // looking costs more than a frame
        if (waited > patience) return false;
        pass(3 * frameTime, line);
    }
    return true;
}

void Walk::until(const std::function<bool()>& holds, Line line)
{
    check(wait(holds, line), "What is waited for doesn't come", line);
}

void Walk::skipHours(double hours, Line line)
{
    m_world->now = m_world->now.addMSecs(qint64(hours * 3600'000));
    game().clock().sleep(hours * 3600);
    pass(1, line);
}

// ---- eyes

bool Walk::takesInput() const
{
    return !m_world->game->the<InputBlocker>().blocked() && !m_world->game->the<Loading>().isFaded();
}

bool Walk::sees(const QString& name) const
{
    return takesInput() && m_world->sight().reachable(name);
}

QQuickItem* Walk::find(const QString& name) const
{
    return m_world->sight().named(name).value(0);
}

QQuickItem& Walk::found(const QString& name, Line line) const
{
    if (QQuickItem* item = find(name)) return *item;
    throw Failure { QString("\"%1\" isn't there").arg(name), line };
}

QQuickItem& Walk::see(const QString& name, Line line)
{
    check(bool(m_world->window), "A walk begins with start or launch", line);
    const Sight sight = m_world->sight();
    QQuickItem* item = nullptr;
    int looks = 0;
    const auto isThere = [&] {
        if (!takesInput()) return false;
        item = sight.reachable(name);
        if (!item && ++looks % 16 == 0) item = sight.scrolledTo(name); // it isn't just on its way in
        return item != nullptr;
    };
    if (wait(isThere, line)) return *item;

    item = find(name);
    const QString why = !item ? "isn't there" : !takesInput() ? "is there, but input is blocked" : sight.obstacleTo(*item);
    throw Failure { QString("\"%1\" %2").arg(name, why), line };
}

QQuickItem& Walk::seeInRealTime(const QString& name, Line line)
{
    for (const QDeadlineTimer latest(60'000); !sees(name) && !latest.hasExpired(); frame(line))
        QTest::qWait(int(frameTime * 1000));
    return see(name, line);
}

void Walk::gone(const QString& name, Line line)
{
    check(wait([&] { return !find(name); }, line), QString("\"%1\" stays").arg(name), line);
}

void Walk::picture(const QString& title, Line line)
{
    pass(0.6, line);
    save(title);
}

void Walk::save(const QString& title)
{
    World& world = *m_world;
    QDir().mkpath(world.pictureFolder);
    savePicture(
        *world.window, QString("%1/%2 %3.png").arg(world.pictureFolder).arg(++world.pictures, 2, 10, QChar('0')).arg(title));
}

// ---- fingers

/** Where it is, once it has stopped sliding; what never stops is hit on the move. */
QPoint Walk::aimAt(const QString& name, Line line)
{
    QPoint place = Sight::middleOf(see(name, line)).toPoint();
    for (int looks = 0; looks < 12; ++looks) {
        frame(line);
        const QPoint before = std::exchange(place, Sight::middleOf(see(name, line)).toPoint());
        if (place == before) break;
    }
    return place;
}

void Walk::tap(const QString& name, Line line)
{
    QTest::mouseClick(m_world->window.get(), Qt::LeftButton, {}, aimAt(name, line));
    frame(line);
}

void Walk::tapTwice(const QString& name, Line line)
{
    const QPoint place = aimAt(name, line);
    for (int taps = 0; taps < 2; ++taps) // the game hears the server only in a frame
        QTest::mouseClick(m_world->window.get(), Qt::LeftButton, {}, place);
    frame(line);
}

void Walk::type(const QString& name, const QString& text, Line line)
{
    tap(name, line);
    QQuickWindow* window = m_world->window.get();
    const QQuickItem* field = window->activeFocusItem();
    check(field && field->flags() & QQuickItem::ItemAcceptsInputMethod, QString("\"%1\" takes no text").arg(name), line);
    QTest::keySequence(window, QKeySequence::SelectAll);
    QTest::keyClick(window, Qt::Key_Backspace);
    for (const QChar letter : text)
        QTest::sendKeyEvent(QTest::Click, window, Qt::Key_unknown, QString(letter), {});
    frame(line);
}

void Walk::drag(const QString& name, QPointF by, Line line)
{
    const QPoint from = aimAt(name, line);
    QQuickWindow* window = m_world->window.get();
    const auto at = [&](double part) {
        const QPoint place = from + (by * part).toPoint();
        return QPoint(std::clamp(place.x(), 1, window->width() - 1), std::clamp(place.y(), 1, window->height() - 1));
    };
    const int moves = 10;
    QTest::mousePress(window, Qt::LeftButton, {}, from);
    for (int move = 1; move <= moves; ++move) {
        QTest::mouseMove(window, at(double(move) / moves), int(frameTime * 1000));
        frame(line);
    }
    QTest::mouseRelease(window, Qt::LeftButton, {}, at(1));
    frame(line);
}

void Walk::back(Line line)
{
    check(wait([this] { return takesInput(); }, line), "Input stays blocked", line);
    QTest::keyClick(m_world->window.get(), Qt::Key_Back);
    frame(line);
}

void Walk::clearTheWay(Line line)
{
    const int calm = 12; // looks
    int calmFor = 0;
    const auto isCalm = [&] {
        const bool isFree = takesInput() && the<Loading>().sceneName() != "Loading" && !the<Loading>().isReconnecting()
            && !the<MenuCurrencyAnimation>().isFlying(); // the next thing opens when the rewards have landed
        calmFor = isFree && !the<DialogManager>().hasAny() ? calmFor + 1 : 0;
        if (!takesInput() || !the<DialogManager>().isShowing()) return calmFor > calm;

        QStringList ways { "ok", "claim", "collect", "close", "continue" };
        if (const auto* box = the<DialogManager>().opened<DialogMessage>())
            ways.prepend(box->buttons.value(box->buttons.size() - 1));
        const auto way = std::ranges::find_if(ways, [this](const QString& name) { return !name.isEmpty() && sees(name); });
        if (way == ways.end())
            back(line);
        else
            QTest::mouseClick(m_world->window.get(), Qt::LeftButton, {}, Sight::middleOf(see(*way, line)).toPoint());
        return false;
    };
    check(wait(isCalm, line), "There is no way on", line);
}

// ---- behind the scenes

Game& Walk::game()
{
    return *m_world->game;
}

LocalServer& Walk::server()
{
    return *m_world->server;
}

PlayerRecord Walk::record()
{
    return server().record(the<UserData>().userID());
}

void Walk::give(const QString& resource, int amount, Line line)
{
    check(record().change(resource, amount), "The player hasn't that much " + resource, line);
    const auto fetched = the<HomeData>().request();
    until([&] { return !fetched.open(); }, line);
}

const QStringList& Walk::openedLinks() const
{
    return m_world->browser.opened;
}

QQuickWindow& Walk::window()
{
    return *m_world->window;
}

#include "walk.moc"
