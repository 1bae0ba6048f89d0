#include "tour.h"

#include "data/main_tutorial_manager.h"
#include "engine/clock.h"
#include "engine/input_blocker.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "match/game_state_manager.h"
#include "match/match.h"
#include "tutorials/tutorial_dialog.h"

#include <QCoreApplication>
#include <QDir>
#include <QMouseEvent>
#include <QQuickItem>
#include <QQuickWindow>

static constexpr double patience = 30; // seconds

Tour::Tour(Game& game, QQuickWindow& window, const QString& folder, bool isNextDay)
    : Component(game)
    , m_window(window)
    , m_folder(folder)
{
    QDir().mkpath(folder);
    m_pictures = int(QDir(folder, "*.png").count());
    isNextDay ? secondDay() : firstDay();
}

Routine Tour::firstDay()
{
    co_await see("loading");
    co_await tap("agree");
    co_await learn();
    co_await see("menu");
    for (const QString tab : { "rewards", "events", "clan", "shop" }) {
        co_await tap(tab);
        co_await see(tab);
    }
    co_await tap("home");
    co_await tap("options");
    co_await tap("setting");
    co_await see("settings");
    co_await tap("language");
    co_await see("languages");
    co_await tap("ok");
    co_await tap("close");

    co_await tap("game");
    co_await see("roll");
    co_await tap("roll");
    co_await tap("die0");
    co_await see("die0");
    co_await tap("roll");
    co_await tap("rule11");
    co_await see("play");
    QCoreApplication::exit(0); // in the middle of the turn
}

Routine Tour::learn()
{
    const auto& tutor = the<TutorialDialog>();
    QString said;
    for (double latest = clock().realTime() + patience; the<MainTutorialManager>().isRunning();) {
        co_await seconds(0.3);
        if (clock().realTime() > latest) co_await wait("a way on");
        if (the<InputBlocker>().blocked()) continue;
        if (tutor.isShown() && std::exchange(said, tutor.text()) != tutor.text() && !said.isEmpty()) {
            co_await seconds(0.7);
            if (!tutor.button().isEmpty()) co_await until([&] { return tutor.canTapToNext(); });
            co_await seconds(0.1);
            save(said);
        } else if (tutor.isShown() && !tutor.hands().isEmpty()) {
            const auto* overlay = tutor.property("overlay").value<QQuickItem*>();
            co_await tapAt(overlay->mapToScene(tutor.hands().first().center()));
            latest = clock().realTime() + patience;
        } else if (const QString way = wayOn(); !way.isEmpty()) {
            if (!tutor.isShown() && the<DialogManager>().isShowing()) {
                co_await seconds(1); // numbers are still running up
                co_await see(way);
            }
            co_await tap(way);
            latest = clock().realTime() + patience;
        }
    }
}

/** The first of what a player would tap now, if there is any. */
QString Tour::wayOn() const
{
    QStringList ways { "tutorial next", "progress next", "tutorial_skip_no", "ok" };
    if (the<Loading>().sceneName() == GameStateManager::sceneName && !the<TutorialDialog>().isShown()) {
        if (the<Match>().state() == Match::MyTurn) ways += QStringList { "play", "rule12", "roll" };
        if (the<Match>().state() == Match::OpponentTurn) ways << "back";
    }
    const auto state = the<MainTutorialManager>().currentTutorialState();
    if (the<Loading>().sceneName() == "DiceWorld" && state == MainTutorialManager::NewMainTutorialStates::SetName)
        ways << "close";
    const auto way = std::ranges::find_if(ways, [this](const QString& name) { return find(name); });
    return way == ways.end() ? QString() : *way;
}

Routine Tour::takeWhatGreets()
{
    const double calm = 4, latest = clock().realTime() + patience;
    for (double since = clock().realTime(); clock().realTime() < std::min(since + calm, latest);) {
        co_await seconds(0.3);
        if (!the<DialogManager>().hasAny() && !the<InputBlocker>().blocked()) continue;
        since = clock().realTime();
        for (const QString way : { "claim", "collect", "continue", "ok", "close" })
            if (find(way)) {
                co_await tap(way);
                break;
            }
    }
}

Routine Tour::secondDay()
{
    co_await see("menu");
    co_await takeWhatGreets();
    co_await tap("game");
    co_await see("play");
    co_await tap("play");
    co_await see("last move");
    co_await see("roll");
    QCoreApplication::exit(0);
}

static QQuickItem* findIn(QQuickItem* item, const QString& name)
{
    if (!item->isVisible() || item->opacity() < 0.01) return nullptr;
    if (item->objectName() == name && item->isEnabled()) return item;
    const auto children = item->childItems();
    for (auto child = children.rbegin(); child != children.rend(); ++child) // what lies on top is found first
        if (QQuickItem* found = findIn(*child, name)) return found;
    return nullptr;
}

QQuickItem* Tour::find(const QString& name) const
{
    return the<InputBlocker>().blocked() ? nullptr : findIn(m_window.contentItem(), name);
}

Routine Tour::wait(QString name)
{
    const double latest = clock().realTime() + patience;
    co_await until([&] { return find(name) || clock().realTime() > latest; });
    if (find(name)) co_return;
    qCritical("The tour looked for \"%s\" in vain", qPrintable(name));
    save("stuck at " + name);
    QCoreApplication::exit(1);
    co_await until([] { return false; });
}

Routine Tour::see(QString name)
{
    co_await wait(name);
    co_await seconds(1);
    save(name);
}

Routine Tour::tap(QString name)
{
    co_await wait(name);
    co_await seconds(0.3);
    co_await until([&] { return !findIn(m_window.contentItem(), "appearing"); });
    const QQuickItem* control = find(name);
    if (!control) co_return;
    co_await tapAt(control->mapToScene(QPointF(control->width() / 2, control->height() / 2)));
}

Routine Tour::tapAt(QPointF place)
{
    for (const auto type : { QEvent::MouseButtonPress, QEvent::MouseButtonRelease }) {
        const auto buttons = type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton;
        QMouseEvent event(type, place, m_window.mapToGlobal(place), Qt::LeftButton, buttons, Qt::NoModifier);
        QCoreApplication::sendEvent(&m_window, &event);
        co_await seconds(0.1);
    }
}

void Tour::save(const QString& name)
{
    m_window.grabWindow().save(QString("%1/%2 %3.png").arg(m_folder).arg(++m_pictures, 2, 10, QChar('0')).arg(name));
}
