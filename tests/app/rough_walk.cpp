#include "data/localization.h"
#include "engine/clock.h"
#include "engine/input_blocker.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/credentials.h"
#include "link/home_data.h"
#include "link/realtime_server_manager.h"
#include "link/service.h"
#include "menu/menu_ui_manager.h"
#include "support/damage.h"
#include "support/fault_table.h"
#include "support/seed.h"
#include "support/sight.h"
#include "support/warnings.h"
#include "wire/names.h"

#include <QFile>
#include <QPointingDevice>
#include <QQmlContext>
#include <QQuickItem>
#include <QQuickWindow>
#include <QRandomGenerator>
#include <optional>

/** Qt's way to let a failed comparison pass. Its header is a private one, which Debian packs apart. */
class QTestResult {
public:
    static void setBlacklistCurrentTest(bool passes);
};

namespace {

/** Somebody who taps, drags and types whatever there is, on a network that fails, and always wants to get home again. */
class RoughPlayer {
public:
    enum class Messages { Sound, Damaged };

    RoughPlayer(Walk& walk, quint32 seed, Messages messages);
    ~RoughPlayer() { walk.server().situations.damage = {}; }

    void play(int actions);
    /** Starts again and again, each time with other damage to what every start and every menu brings. */
    void start(int times);
    /** Takes another walk, while every other message comes with a damaged key. */
    void follow(const KnownWalk& other);

private:
    using Actions = std::vector<std::pair<int, void (RoughPlayer::*)()>>; ///< with how often they are chosen

    void tap();
    void tapTwice();
    void tapAnywhere();
    void drag();
    void restThumb();
    void back();
    void type();
    void wait();
    void restart();
    void skipHours();
    void makeTrouble();
    void endTrouble();

    void note(const QString& action);
    QString lastActions() const;
    QQuickItem* choose();
    void touch(int finger, QEventPoint::State state, QPoint place);
    void liftThumb();
    void click(QPointF place);
    void enter(const QString& text);
    QPointF anywhere();
    int upTo(int highest) { return chance.bounded(highest + 1); }
    Sight sight() { return { walk.window(), walk.the<LocalizationManager>() }; }

    void listen();
    bool mustWait();
    bool hasEnded();
    void goHome();
    void compare(bool isLed = false);

    Walk& walk;
    QRandomGenerator chance;
    QFile log; ///< it outlives a crash
    std::optional<QPoint> thumb; ///< of the hand that holds the phone, while it lies on the screen
    QStringList done;
    QHash<QString, int> tapped; ///< how often
    QStringList commands; ///< whose replies have come by
    QObject ear; ///< the game outlives this player
    int step = 0;
    int troubleUntil = 0;
    const Messages messages;
    Damage damage;
};

}

RoughPlayer::RoughPlayer(Walk& walk, quint32 seed, Messages messages)
    : walk(walk)
    , chance(seed)
    , log(QString("walks/%1.txt").arg(QString(QTest::currentDataTag()).section('/', 1)))
    , messages(messages)
    , damage(seed)
{
    QDir().mkpath("walks");
    (void)log.open(QFile::WriteOnly | QFile::Text);
}

// ---- what is done

void RoughPlayer::note(const QString& action)
{
    done << QString("%1 %2").arg(step).arg(action);
    log.write(done.back().toUtf8() + '\n');
    log.flush();
}

QString RoughPlayer::lastActions() const
{
    return done.mid(std::max<qsizetype>(0, done.size() - 25)).join('\n');
}

/** In the words of a view's author. */
static QString nameOf(const QQuickItem& item)
{
    QString name = item.objectName();
    for (const QQuickItem* around = &item; around && name.isEmpty(); around = around->parentItem())
        name = around->property("text").toString();
    const QQmlContext* context = qmlContext(&item);
    return name.left(40) + " in " + (context ? context->baseUrl().fileName() : "Qt");
}

/** Mostly what has rarely been tapped, or the same few buttons on top would hide the rest of the game. */
QQuickItem* RoughPlayer::choose()
{
    QList<QQuickItem*> controls = sight().touchable();
    controls.removeIf([this](const QQuickItem* item) { return item->height() >= walk.window().height(); }); // only a shade
    if (controls.isEmpty()) return nullptr;
    QQuickItem* chosen = nullptr;
    int fewest = std::numeric_limits<int>::max();
    for (int looks = 0; looks < 4; ++looks) {
        QQuickItem* control = controls[chance.bounded(controls.size())];
        const int times = tapped.value(nameOf(*control));
        if (times >= fewest) continue;
        fewest = times;
        chosen = control;
    }
    ++tapped[nameOf(*chosen)];
    return chosen;
}

void RoughPlayer::touch(int finger, QEventPoint::State state, QPoint place)
{
    static QPointingDevice* glass = QTest::createTouchDevice();
    QTest::QTouchEventSequence fingers = QTest::touchEvent(&walk.window(), glass);
    if (finger == 0 && thumb) fingers.move(1, *thumb);
    if (state == QEventPoint::Pressed) fingers.press(finger, place);
    if (state == QEventPoint::Updated) fingers.move(finger, place);
    if (state == QEventPoint::Released) fingers.release(finger, place);
}

void RoughPlayer::restThumb()
{
    if (thumb) return liftThumb();
    thumb = anywhere().toPoint();
    note(QString("rests the thumb at %1, %2").arg(thumb->x()).arg(thumb->y()));
    touch(1, QEventPoint::Pressed, *thumb);
}

void RoughPlayer::liftThumb()
{
    if (!thumb) return;
    note("lifts the thumb");
    touch(1, QEventPoint::Released, *std::exchange(thumb, {}));
}

void RoughPlayer::click(QPointF place)
{
    const QPoint within(walk.window().width() - 1, walk.window().height() - 1); // of what is only half in sight
    const QPoint there(std::clamp(qRound(place.x()), 0, within.x()), std::clamp(qRound(place.y()), 0, within.y()));
    touch(0, QEventPoint::Pressed, there);
    touch(0, QEventPoint::Released, there);
}

QPointF RoughPlayer::anywhere()
{
    return { double(chance.bounded(walk.window().width())), double(chance.bounded(walk.window().height())) };
}

void RoughPlayer::tap()
{
    const QQuickItem* control = choose();
    if (!control) return tapAnywhere();
    note("taps " + nameOf(*control));
    click(Sight::middleOf(*control));
}

void RoughPlayer::tapTwice()
{
    const QQuickItem* control = choose();
    if (!control) return tapAnywhere();
    note("taps twice " + nameOf(*control));
    const QPointF place = Sight::middleOf(*control);
    click(place);
    click(place);
}

void RoughPlayer::tapAnywhere()
{
    if (upTo(1)) return back();
    const QPointF place = anywhere();
    note(QString("taps at %1, %2").arg(place.x()).arg(place.y()));
    click(place);
}

void RoughPlayer::drag()
{
    if (walk.find("page")) return tap(); // a browser that is dragged in waits for a real finger
    const QPointF from = anywhere(), to = anywhere();
    note(QString("drags from %1, %2 to %3, %4").arg(from.x()).arg(from.y()).arg(to.x()).arg(to.y()));
    const int moves = 4;
    touch(0, QEventPoint::Pressed, from.toPoint());
    for (int move = 1; move <= moves; ++move) {
        touch(0, QEventPoint::Updated, (from + (to - from) * move / moves).toPoint());
        walk.pass(0.04);
    }
    touch(0, QEventPoint::Released, to.toPoint());
}

void RoughPlayer::back()
{
    note("goes back");
    QTest::keyClick(&walk.window(), Qt::Key_Back);
}

void RoughPlayer::type()
{
    static const QStringList texts { "", " ", "7", "-1", "99999999999999999999", "ali", "سلام ۱۲۳", "a@b.example",
        "09120000000", "'; \"<b>%1 &amp;\\", "🎲🎲", QString(3000, 'x'), "line\nline" };
    for (QQuickItem* item : sight().touchable())
        if (item->inherits("QQuickTextInput") || item->inherits("QQuickTextEdit")) click(Sight::middleOf(*item));
    const QQuickItem* field = walk.window().activeFocusItem();
    if (!field || !(field->flags() & QQuickItem::ItemAcceptsInputMethod)) return tap();
    const QString text = texts[chance.bounded(texts.size())];
    note("types " + text.left(30));
    enter(text);
}

void RoughPlayer::enter(const QString& text)
{
    QTest::keySequence(&walk.window(), QKeySequence::SelectAll);
    for (const QChar letter : text)
        QTest::sendKeyEvent(QTest::Click, &walk.window(), Qt::Key_unknown, QString(letter), {});
}

void RoughPlayer::wait()
{
    const int seconds = upTo(8);
    note(QString("waits %1 s").arg(seconds));
    walk.pass(seconds);
}

void RoughPlayer::restart()
{
    liftThumb();
    const int hours = upTo(1) * upTo(40);
    note(QString("starts again %1 h later").arg(hours));
    walk.restart(hours);
    listen();
}

void RoughPlayer::skipHours()
{
    const int hours = 1 + upTo(60);
    note(QString("%1 h pass").arg(hours));
    walk.skipHours(hours);
}

// ---- the network

void RoughPlayer::listen()
{
    const auto hear = [this](const QString& name, const ServerObjectMap& keys) {
        for (const QString& command : { name, keys.record().get<QString>("CMD") })
            if (!command.isEmpty() && !commands.contains(command)) commands << command;
    };
    using Server = RealtimeServerManager;
    QObject::connect(&walk.the<Server>(), &Server::extensionResponse, &ear, hear);
}

void RoughPlayer::makeTrouble()
{
    using Situations = LocalServer::Situations;
    Situations& now = walk.server().situations;
    const std::pair<const char*, QStringList Situations::*> faults[] = { { "refused", &Situations::refused },
        { "lost", &Situations::lost }, { "cut", &Situations::cut }, { "garbled", &Situations::garbled } };
    const int fault = upTo(4);
    troubleUntil = step + upTo(8);
    if (fault == 4) {
        note("the connection breaks");
        return walk.server().dropConnections();
    }
    // A few at once, or hardly one would meet its command
    QStringList& names = now.*faults[fault].second;
    for (int times = 0; times < 12 && !commands.isEmpty(); ++times)
        names << commands[chance.bounded(commands.size())];
    if (faults[fault].second == &Situations::garbled) Warnings::expectOfDamage();
    note(QString("%1: %2").arg(faults[fault].first, names.join(' ')));
}

void RoughPlayer::endTrouble()
{
    walk.server().situations = {};
    walk.server().situations.instantOpponents = true;
    if (messages == Messages::Sound) return;
    Warnings::expectOfDamage();
    walk.server().situations.damage = [this](const QString& name, const ServerObjectMap& message) {
        if (upTo(2)) return message;
        const ServerObjectMap damaged = damage.damaged(name, message);
        const QString what = damage.done().value(damage.done().size() - 1);
        // What home data don't put right: who the player is, how many tickets there are, and a season that wasn't won
        static const QRegularExpression lasting("user_data > id |_ticket |dice_world_dir ");
        if (what.contains(lasting)) return message;
        note("damaged " + what);
        return damaged;
    };
}

// ---- what must hold

/** Taps do nothing now. */
bool RoughPlayer::mustWait()
{
    const auto& loading = walk.the<Loading>();
    const bool isStarting = loading.sceneName() == "Loading" && !walk.the<DialogManager>().isShowing();
    return isStarting || loading.isFaded() || walk.the<InputBlocker>().blocked();
}

/** Who logs out ends the program, which a test must do itself. */
bool RoughPlayer::hasEnded()
{
    return !walk.the<Credentials>().exist() && walk.the<Loading>().sceneName() != "Loading" && !mustWait();
}

/** As somebody would who has had enough: by the back key, by what leads home, at last by whatever there is. */
void RoughPlayer::goHome()
{
    static const QStringList ways { "home", "back", "close", "ok", "continue", "claim", "collect", "retry", "login",
        "agree" };
    const double patience = 800; // a beginner is led through a whole game first
    const double began = walk.game().clock().realTime();
    int calmFor = 0;
    while (calmFor < 8) {
        walk.check(walk.game().clock().realTime() < began + patience, "There is no way home");
        walk.pass(0.24);
        const auto& dialogs = walk.the<DialogManager>();
        const auto& loading = walk.the<Loading>();
        if (mustWait() || loading.isReconnecting() || loading.isWaiting()) continue;
        const bool isHome = walk.find("menu") && walk.the<MenuUIManager>().currentTab() == MenuUIManager::Home;
        calmFor = isHome && !dialogs.hasAny() ? calmFor + 1 : 0;
        if (calmFor) continue;

        const auto* box = dialogs.opened<DialogMessage>();
        const auto way = std::ranges::find_if(ways, [this](const QString& name) { return walk.sees(name); });
        if (box && box->isTop() && !box->buttons.isEmpty()) {
            const QString button = box->buttons[chance.bounded(box->buttons.size())];
            if (walk.sees(button)) click(Sight::middleOf(walk.see(button)));
        } else if (way != ways.end() && upTo(1)) {
            click(Sight::middleOf(walk.see(*way)));
        } else if (upTo(2)) {
            QTest::keyClick(&walk.window(), Qt::Key_Back);
        } else {
            const QQuickItem* control = choose();
            click(control ? Sight::middleOf(*control) : anywhere());
            const QQuickItem* field = walk.window().activeFocusItem();
            if (field && field->flags() & QQuickItem::ItemAcceptsInputMethod)
                enter("Newcomer"); // a beginner must give a name that will do
        }
    }
}

void RoughPlayer::compare(bool isLed)
{
    liftThumb();
    note("goes home");
    endTrouble();
    walk.server().situations.damage = {};
    goHome();
    auto fetched = walk.the<HomeData>().request();
    walk.until([&] { return !fetched.open(); });
    fetched = walk.the<HomeData>().request(); // the first may have been asked before, and lost
    walk.until([&] { return !fetched.open(); });
    do {
        walk.pass(3); // what flies to a counter is counted when it lands
        goHome(); // past what the menu has claimed by itself meanwhile
        walk.pass(3);
    } while (walk.the<DialogManager>().hasAny());
    if (isLed) { // the walk may have changed what the game knows of such a claim
        fetched = walk.the<HomeData>().request();
        walk.until([&] { return !fetched.open(); });
    }
    compareHoldings(walk);
    endTrouble();
}

void RoughPlayer::start(int times)
{
    const QStringList news { "UserData", "HomeData" };
    Warnings::expectOfDamage();
    for (step = 1; step <= times; ++step)
        try {
            walk.server().situations.damage = [&, awaited = news](const QString& name, ServerObjectMap message) mutable {
                if (!awaited.removeOne(name)) return message; // at the second try all is well
                for (int places = 0; places < 6; ++places) {
                    const ServerObjectMap damaged = damage.damaged(name, message);
                    const QString what = damage.done().constLast();
                    // By these numbers holdings are compared
                    if (!what.contains("user_data > id ") && !what.contains(": resources > id ")) message = damaged;
                }
                return message;
            };
            walk.the<Service>().reload();
            walk.pass(1);
            for (int waits = 0; waits < 100 && mustWait(); ++waits)
                walk.pass(0.2);
            for (int taps = 0; taps < 5; ++taps) {
                tap();
                walk.pass(0.6);
            }
            if (step % 5 == 0) compare();
        } catch (Walk::Failure& failure) {
            failure.what += "\nDamaged: " + damage.done().mid(std::max<qsizetype>(0, damage.done().size() - 60)).join("\n");
            throw;
        }
}

void RoughPlayer::follow(const KnownWalk& other)
{
    Warnings::expectOfDamage();
    walk.server().situations.damage = [&](const QString& name, const ServerObjectMap& message) {
        if (upTo(1)) return message;
        const ServerObjectMap damaged = damage.damaged(name, message);
        note("damaged " + damage.done().value(damage.done().size() - 1));
        return damaged;
    };
    try {
        note("takes the walk " + other.file + '/' + other.name);
        QTestResult::setBlacklistCurrentTest(true); // it may miss what it looks for
        try {
            other.steps(walk);
        } catch (const Walk::Failure& failure) {
            if (failure.isWarning) throw;
            note("can't go on: " + failure.what);
        }
        QTestResult::setBlacklistCurrentTest(false);
        if (hasEnded()) restart();
        compare(true);
    } catch (Walk::Failure& failure) {
        QTestResult::setBlacklistCurrentTest(false);
        failure.what += "\nIn the walk " + other.name + ", damaged: " + damage.done().join("\n");
        throw;
    }
}

void RoughPlayer::play(int actions)
{
    const Actions all { { 600, &RoughPlayer::tap }, { 40, &RoughPlayer::tapTwice }, { 30, &RoughPlayer::tapAnywhere },
        { 60, &RoughPlayer::drag }, { 20, &RoughPlayer::back }, { 40, &RoughPlayer::type }, { 40, &RoughPlayer::wait },
        { 4, &RoughPlayer::restart }, { 6, &RoughPlayer::skipHours }, { 30, &RoughPlayer::makeTrouble } };
    int sum = 0;
    for (const auto& [weight, action] : all)
        sum += weight;
    try {
        listen();
        endTrouble();
        for (step = 1; step <= actions; ++step) {
            if (step == troubleUntil) endTrouble();
            if (!upTo(5)) restThumb();
            int choice = chance.bounded(sum);
            for (const auto& [weight, action] : all)
                if ((choice -= weight) < 0) {
                    (this->*action)();
                    break;
                }
            walk.pass(upTo(5) ? 0.04 * upTo(8) : 1.2);
            while (mustWait() && upTo(30))
                walk.pass(0.2);
            if (hasEnded()) restart();
            if (step % 200 == 0 || step == actions) compare();
        }
    } catch (Walk::Failure& failure) {
        failure.what += "\nThe last of " + QString::number(step) + " actions:\n" + lastActions();
        throw;
    }
}

/** Each plays on a fresh stage. More of them are for a long night: see the README. */
static bool addGames(const QString& name, const std::function<void(Walk& walk, quint32 seed)>& play)
{
    const quint32 games = std::max(1, qEnvironmentVariableIntValue("ROUGH_GAMES"));
    for (quint32 seed = testSeed(); seed < testSeed() + games; ++seed)
        KnownWalk::add(name + QString::number(seed), [=](Walk& walk) {
            const int height = seed % 3 ? 2160 : 1920;
            const bool isBeginner = seed % 4 == 0; // who sees the very first picture, and all tutorials
            const auto language = Language(seed / 2 % enumNames<Language>().size());
            const Walk::Player player {
                .language = language, .height = height, .veteran = seed % 2 == 1, .tutorials = isBeginner
            };
            isBeginner ? walk.launch(player) : walk.start(player);
            play(walk, seed);
        });
    return true;
}

using Messages = RoughPlayer::Messages;
static const bool rough
    = addGames("rough", [](Walk& walk, quint32 seed) { RoughPlayer(walk, seed, Messages::Sound).play(300); });
static const bool damaged
    = addGames("damaged", [](Walk& walk, quint32 seed) { RoughPlayer(walk, seed, Messages::Damaged).play(300); });
static const bool damagedStart
    = addGames("start", [](Walk& walk, quint32 seed) { RoughPlayer(walk, seed, Messages::Damaged).start(15); });

/** All walks of other files, but of the fault table only those that come without a fault. */
static std::vector<KnownWalk> walksToFollow()
{
    std::vector<KnownWalk> others = KnownWalk::all();
    std::erase_if(others, [](const KnownWalk& other) {
        const bool isFaulty = other.name.contains('.') && !other.name.endsWith(".twice");
        return other.file == "rough_walk" || isFaulty;
    });
    return others;
}

/** Each seed takes another walk; a few are quick. */
static bool addFollowers()
{
    const quint32 walks = std::max(5, qEnvironmentVariableIntValue("ROUGH_GAMES"));
    for (quint32 seed = testSeed(); seed < testSeed() + walks; ++seed)
        KnownWalk::add("follow" + QString::number(seed), [=](Walk& walk) {
            const std::vector<KnownWalk> others = walksToFollow();
            RoughPlayer(walk, seed, Messages::Sound).follow(others[seed * 97 % others.size()]); // neighbours are much alike
        });
    return true;
}
static const bool followers = addFollowers();
