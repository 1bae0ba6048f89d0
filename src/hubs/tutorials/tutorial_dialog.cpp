/*
 * Runs one tutorial step at a time. startDialog() turns the step's names into targets and hands
 * out the outcome of m_end. From then on update() looks the items up again, publishes their places
 * as lights and hands, and makes the pulsing ones grow and shrink. A step ends either through
 * finish(), which completes the promise with Tapped or Skipped, or through hideDialog(), which
 * cancels it. Both drop the tap connections, the running timer and the pulse, so that nothing of
 * one step reaches the next.
 */
#include "tutorial_dialog.h"

#include "data/localization.h"
#include "engine/clock.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"

#include <QQuickWindow>
#include <numbers>

static constexpr double patience = 0.5; // seconds: a page may be sliding in, or a list making its rows anew
static constexpr double patienceWithDisabled = 5; // dice may be in the air
// Of each period of 0.8 seconds an item moves during the first 0.4 and rests for the remainder.
static constexpr double pulseDelay = 0.5, pulsePeriod = 0.8, pulseDuration = 0.4;
static constexpr double pulseSize = 0.08, leastPulse = 20; // a part of the item, but at least so many pixels
static constexpr int lettersOfPicture = 20; // which take as long to read

/** Long enough to read so many letters. */
static double readingTime(qsizetype length)
{
    // Whole steps, as the division is between integers: 49 letters give half a second, 50 to 99
    // give one, 100 and more give two.
    return length < 50 ? 0.5 : double(std::min<qsizetype>(length / 50, 2));
}

TutorialDialog::TutorialDialog(Game& game)
    : Component(game)
{
    auto& dialogs = the<DialogManager>();
    dialogs.addBusyCondition([this] { return isActive(); });
    dialogs.keepBackKey([this] {
        // False lets the key go on to whoever is next. Otherwise it is kept even while endDialog()
        // does nothing because the text can't have been read yet.
        if (!isShown() || m_step.isHint) return false;
        endDialog();
        return true;
    });
    connect(&the<Loading>(), &Loading::sceneChanged, this, &TutorialDialog::hideDialog);
}

static bool isInDialog(const QQuickItem* item)
{
    while (item && !item->property("dialog").value<BaseDialog*>())
        item = item->parentItem();
    return item;
}

Outcome<TutorialDialog::End> TutorialDialog::startDialog(const TutorialStep& step)
{
    m_end = {};
    // A click on the former control would otherwise end the new step.
    forgetTaps();
    m_step = step;
    if (m_step.hands.isEmpty() && !m_step.control.isEmpty()) m_step.hands = { m_step.control };
    m_control = { m_step.control, {} };
    m_lit.clear();
    // "row0 + row5, tray" gives two areas, the first with two targets. Without light and control
    // the split still gives one empty name, so m_lit has a first target to look at below.
    for (const QString& area : (m_step.light.isEmpty() ? m_step.control : m_step.light).split(", "))
        m_lit << targets(area.split(" + "));
    m_pointedAt = targets(m_step.hands);
    // Has to come before m_pulsing is replaced: afterwards nobody would know which items to set
    // back to their own size.
    endPulse();
    // Names with a star are resolved here once; items that appear later in the step don't join in.
    m_pulsing = all(m_step.pulsing);
    m_active = true;
    m_aside = false;
    m_canTapToNext = m_step.hurries;
    m_begun = m_missingSince = clock().time();
    m_reading.stop();
    if (!m_step.button.isEmpty() && !m_step.hurries) m_reading = read();
    // When pulsing items were asked for and none is there, nothing is left to look at, so the time
    // is zero.
    if (m_step.lasts > 0) m_reading = endAfter(m_pulsing.isEmpty() && !m_step.pulsing.isEmpty() ? 0 : m_step.lasts);
    // Fills in the items of the targets, which the choice of the dialog below depends on. It can't
    // skip the step yet, as m_missingSince is now.
    follow();
    BaseDialog* topmost = the<DialogManager>().topmost();
    const QQuickItem* lit = m_lit.first().first().item;
    // A lit item outside of dialogs puts the step in the scene. If it is in a dialog, or not
    // found, the step belongs to the topmost one.
    m_dialog = lit && !isInDialog(lit) ? nullptr : topmost;
    // m_dialog turns null when its dialog is deleted, which would look like a step in the scene.
    // This flag keeps the two apart.
    m_inDialog = m_dialog;
    m_aside = m_dialog != topmost;
    emit changed();
    return m_end.outcome();
}

void TutorialDialog::hideDialog()
{
    if (!m_active) return;
    m_active = m_canTapToNext = false;
    m_reading.stop();
    forgetTaps();
    endPulse();
    m_end.cancel();
    emit changed();
}

void TutorialDialog::finish(End end)
{
    // hideDialog() then cancels only the empty promise left behind, and the true one is completed
    // last, when the state is already clean.
    Promise<End> ending = std::exchange(m_end, {}); // the next step may begin while this one ends
    hideDialog();
    ending.complete(end);
}

Routine TutorialDialog::read()
{
    const qsizetype letters = the<LocalizationManager>().getValue(m_step.text).size();
    // A translated text of 60 letters with two icons counts as 100 letters, which makes two
    // seconds.
    co_await seconds(readingTime(letters + lettersOfPicture * m_step.icons.size()));
    m_canTapToNext = true;
    emit changed();
}

Routine TutorialDialog::endAfter(double time)
{
    co_await seconds(time);
    finish(Tapped);
}

void TutorialDialog::endDialog()
{
    // m_canTapToNext stays false in a step that has neither a button nor hurries, so a tap on the
    // veil can't end a step that waits for its control.
    if (m_canTapToNext && !m_aside) finish(Tapped);
}

// ---- what it points at

static QQuickItem* findIn(QQuickItem& around, const QString& name)
{
    for (QQuickItem* child : around.childItems()) {
        // A hidden item hides its whole branch, so that a name in a closed view isn't taken for
        // the one on screen.
        if (!child->isVisible()) continue;
        if (child->objectName() == name) return child;
        if (QQuickItem* found = findIn(*child, name)) return found;
    }
    return nullptr;
}

/** Lists make only those rows that are near: the next ones are a page further. */
static void turnPages(QQuickItem& around)
{
    for (QQuickItem* child : around.childItems())
        if (child->isVisible()) turnPages(*child);
    if (!around.inherits("QQuickListView") || !around.property("interactive").toBool()) return;
    const double top = around.property("contentY").toDouble(), height = around.height();
    // The origin counts too, since a list may move it when it makes rows.
    const double end = around.property("originY").toDouble() + around.property("contentHeight").toDouble() - height;
    // Half a height at each call, so that no row is jumped over: with a height of 400 and contents
    // of 1000 it goes to 200, 400 and 600, and stays there.
    if (top < end) around.setProperty("contentY", std::min(top + height / 2, end));
}

/** Brings an item into view that is in a list, unless that moves: then the player has it in hand. */
static void scrollTo(const QQuickItem& item)
{
    for (QQuickItem* list = item.parentItem(); list; list = list->parentItem()) {
        if (!list->inherits("QQuickFlickable") || !list->property("interactive").toBool()) continue;
        if (list->property("moving").toBool()) continue;
        const QRectF place = item.mapRectToItem(list, item.boundingRect());
        const double top = list->property("contentY").toDouble();
        // The place is relative to the visible part of the list. In one 400 high, an item from 380
        // to 460 moves the contents by 60. An item taller than the list isn't aligned to its lower
        // edge.
        if (place.top() < 0)
            list->setProperty("contentY", top + place.top());
        else if (place.bottom() > list->height() && place.height() <= list->height())
            list->setProperty("contentY", top + place.bottom() - list->height());
    }
}

QQuickItem* TutorialDialog::find(Target& target)
{
    // A view that is about to be deleted has left the window, but its items still call themselves visible
    if (target.item && target.item->window() && target.item->isVisible()) return target.item;
    QQuickItem* item = m_overlay && m_overlay->window() ? m_overlay->window()->contentItem() : nullptr;
    // Each name is looked for within the item found before it; once one is missing, the rest give
    // null.
    for (const QString& name : target.name.split(" > "))
        item = item ? findIn(*item, name) : nullptr;
    // Only an item that is new to the target is scrolled to here, not one that is merely looked up
    // again.
    if (item && item != target.item) scrollTo(*item);
    return target.item = item;
}

/** As large as it is at rest: what pulses or is pressed doesn't move the light around it. */
QRectF TutorialDialog::placeOf(Target& target)
{
    const QQuickItem* item = target.name.isEmpty() ? nullptr : find(target);
    // Position and size are in the parent's coordinates, which the item's own scale doesn't touch.
    // An empty rectangle adds nothing when areas are united.
    return item ? item->parentItem()->mapRectToItem(m_overlay, QRectF(item->position(), item->size())) : QRectF();
}

QList<TutorialDialog::Target> TutorialDialog::targets(const QStringList& names)
{
    QList<Target> targets;
    for (const QString& name : names)
        targets << Target { name, {} };
    return targets;
}

static void addAll(QQuickItem& around, const QString& beginning, QStringList& names)
{
    for (QQuickItem* child : around.childItems()) {
        if (!child->isVisible()) continue;
        if (child->objectName().startsWith(beginning)) names << child->objectName();
        addAll(*child, beginning, names);
    }
}

QList<TutorialDialog::Target> TutorialDialog::all(const QStringList& names)
{
    QStringList found;
    for (const QString& name : names) {
        // A plain name is kept even if no such item exists yet, as find() goes on looking for it.
        // A star needs the window's items now, and without an overlay adds nothing.
        if (!name.endsWith('*'))
            found << name;
        else if (m_overlay && m_overlay->window())
            addAll(*m_overlay->window()->contentItem(), name.chopped(1), found);
    }
    return targets(found);
}

void TutorialDialog::update(double)
{
    if (!m_active) return;
    // The dialog in which the step took place has closed, and its control with it.
    if (m_inDialog && (!m_dialog || !m_dialog->isOpen())) return finish(Skipped);
    if (const bool aside = the<DialogManager>().topmost() != m_dialog; aside != m_aside) {
        m_aside = aside;
        emit changed();
    }
    follow();
    pulse();
}

void TutorialDialog::pulse()
{
    double time = clock().time() - m_begun - pulseDelay;
    for (Target& target : m_pulsing) {
        // Goes from 0 to 2 in a period; whatever is above 1 is cut off below and leaves the item
        // at rest. Before the delay is over the time is negative and counts as 0, which is rest as
        // well.
        const double part = std::fmod(std::max(time, 0.0), pulsePeriod) / pulseDuration;
        if (QQuickItem* item = find(target)) {
            // An item 100 wide grows by 20 pixels, thus by 0.2; one 400 wide by 0.08. The two meet
            // at a width of 250.
            const double size = std::max(pulseSize, leastPulse / std::max(1.0, item->width()));
            item->setScale(1 + size * std::sin(std::numbers::pi * std::min(part, 1.0)));
        }
        // Each target starts a tenth of a second after the one before it.
        time -= 0.1;
    }
}

void TutorialDialog::endPulse()
{
    for (const Target& target : std::exchange(m_pulsing, {}))
        if (target.item) target.item->setScale(1);
}

void TutorialDialog::follow()
{
    QList<QRectF> lights, hands;
    for (QList<Target>& area : m_lit) {
        QRectF light;
        for (Target& target : area)
            light |= placeOf(target);
        // Areas of which nothing is found are left out, so m_lights can be shorter than m_lit.
        if (!light.isEmpty()) lights << light;
    }
    for (Target& target : m_pointedAt)
        if (const QRectF place = placeOf(target); !place.isEmpty()) hands << place;
    if (lights != m_lights || hands != m_hands) {
        m_lights = lights;
        m_hands = hands;
        emit moved();
    }
    if (m_control.name.isEmpty()) return;

    // Has to be read before find(), which replaces it. The comparison keeps taps from being
    // connected again at each update.
    const QQuickItem* known = m_control.item;
    QQuickItem* control = find(m_control);
    if (control && control != known) hearTaps(*control);
    if (control) scrollTo(*control); // also after a drag that began on it
    // For "settings > list > row7" the page is "settings > list". A control named without a parent
    // has no page to turn.
    if (Target page { m_control.name.section(" > ", 0, -2), {} }; !control && !page.name.isEmpty() && find(page))
        turnPages(*page.item);
    // The waiting time starts anew as long as the control can be tapped, or while another dialog
    // covers the step.
    if ((control && control->isEnabled()) || m_aside)
        m_missingSince = clock().time();
    else if (clock().time() > m_missingSince + (control ? patienceWithDisabled : patience))
        finish(Skipped);
}

/** Also those on a button that it has, as a row with a price does. */
void TutorialDialog::hearTaps(QQuickItem& control)
{
    // Asked by name because a control can be of any type that has such a signal; connecting to one
    // that lacks it would fail.
    if (control.metaObject()->indexOfSignal("clicked()") >= 0)
        m_taps << connect(&control, SIGNAL(clicked()), this, SLOT(onControlClicked()));
    for (QQuickItem* child : control.childItems())
        hearTaps(*child);
}

void TutorialDialog::forgetTaps()
{
    for (const QMetaObject::Connection& tap : std::exchange(m_taps, {}))
        disconnect(tap);
}

void TutorialDialog::onControlClicked()
{
    if (m_active) finish(Tapped);
}

bool TutorialDialog::contains(const QPointF& place) const
{
    // Such a step has nothing to tap but the veil itself, so lit places take the tap for it, too.
    const bool isOnlyShown = m_step.control.isEmpty() && (!m_step.button.isEmpty() || m_step.lasts > 0);
    const bool isLit = std::ranges::any_of(m_lights, [&place](const QRectF& light) { return light.contains(place); });
    return isShown() && !m_step.isHint && (isOnlyShown || !isLit);
}
