#include "sight.h"

#include "data/localization.h"
#include "unpainted.h"

#include <QQmlContext>

using Items = QList<QQuickItem*>;

static constexpr char stillAppearing[] = "is still appearing";

/** All that can be seen of an item and in it, what is painted last first. */
static void collectVisible(QQuickItem& item, Items& items)
{
    if (!item.isVisible() || item.opacity() < 0.01) return;
    Items children = item.childItems();
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    auto child = children.crbegin();
    for (; child != children.crend() && (*child)->z() >= 0; ++child)
        collectVisible(**child, items);
    items << &item;
    for (; child != children.crend(); ++child)
        collectVisible(**child, items);
}

static Items visibleIn(QQuickItem& root)
{
    Items items;
    collectVisible(root, items);
    return items;
}

Items Sight::named(const QString& name) const
{
    const qsizetype within = name.lastIndexOf(" > ");
    const QString own = within < 0 ? name : name.mid(within + 3);
    const QString text = m_texts.getValue(own);
    Items byName, byText;
    for (QQuickItem* root : within < 0 ? Items { m_window.contentItem() } : named(name.left(within)))
        for (QQuickItem* item : visibleIn(*root)) {
            if (item->objectName() == own)
                byName << item;
            else if (item->inherits("QQuickText") && item->property("text") == text)
                byText << item;
        }
    return byName + byText;
}

// ---- under the finger

QPointF Sight::middleOf(const QQuickItem& item)
{
    return item.mapToScene(QPointF(item.width() / 2, item.height() / 2));
}

static bool isClippedAt(const QQuickItem& item, QPointF place)
{
    for (const QQuickItem* around = item.parentItem(); around; around = around->parentItem())
        if (around->clip() && !around->contains(around->mapFromScene(place))) return true;
    return false;
}

static bool takesTaps(const QQuickItem& item)
{
    if (!item.isEnabled() || !(item.acceptedMouseButtons() & Qt::LeftButton)) return false;
    if (item.inherits("QQuickMouseArea")) return item.property("enabled").toBool(); // it has one of its own
    if (item.inherits("QQuickFlickable")) return item.property("interactive").toBool();
    if (item.inherits("QQuickControl") || item.inherits("QQuickTextInput")) return true;
    return std::ranges::any_of(item.children(), [](const QObject* handler) { // by default one only watches
        return handler->inherits("QQuickTapHandler") && handler->property("enabled").toBool()
            && handler->property("gesturePolicy").toInt() != 0;
    });
}

/** A part of the item, or the touch area of the control that it is a part of. */
static bool belongsTo(const QQuickItem& taker, const QQuickItem& item)
{
    if (item.isAncestorOf(&taker)) return true;
    return taker.inherits("QQuickMouseArea") && taker.parentItem()->isAncestorOf(&item)
        && taker.height() < taker.window()->height();
}

QString Sight::obstacleTo(const QQuickItem& item) const
{
    const QPointF place = middleOf(item);
    if (!item.isEnabled()) return "is disabled";
    if (!QRectF(QPointF(), m_window.size()).contains(place) || isClippedAt(item, place)) return "is out of sight";
    for (const QQuickItem* above : visibleIn(*m_window.contentItem())) {
        if (above == &item) break;
        if (!takesTaps(*above) || !above->contains(above->mapFromScene(place)) || isClippedAt(*above, place)) continue;
        if (above->objectName() == "appearing") return stillAppearing;
        if (belongsTo(*above, item)) break;
        const QQmlContext* context = qmlContext(above);
        return QString("lies under a %1 of %2")
            .arg(above->metaObject()->className(), context ? context->baseUrl().fileName() : "Qt");
    }
    return {};
}

Items Sight::touchable() const
{
    Items takers;
    for (QQuickItem* item : visibleIn(*m_window.contentItem()))
        if (takesTaps(*item)) takers << item;
    Items touchable;
    for (QQuickItem* item : takers) {
        const QPointF place = middleOf(*item);
        const auto isHit = [&](const QQuickItem* taker) {
            return taker->contains(taker->mapFromScene(place)) && !isClippedAt(*taker, place);
        };
        const bool isControl = !item->inherits("QQuickFlickable") && item->objectName() != "appearing";
        if (!isControl || !QRectF(QPointF(), m_window.size()).contains(place)) continue;
        if (const auto hit = std::ranges::find_if(takers, isHit); hit != takers.end() && *hit == item) touchable << item;
    }
    return touchable;
}

QQuickItem* Sight::reachable(const QString& name) const
{
    for (QQuickItem* item : named(name))
        if (obstacleTo(*item).isEmpty()) return item;
    return nullptr;
}

// ---- scrolling

namespace {

/** One direction of a list. */
struct Axis {
    const char *position, *origin, *content, *size;

    double of(const QQuickItem& list, const char* property) const { return list.property(property).toDouble(); }
    double first(const QQuickItem& list) const { return of(list, origin); }
    double room(const QQuickItem& list) const { return of(list, content) - of(list, size); }
};

}

static constexpr Axis axes[]
    = { { "contentY", "originY", "contentHeight", "height" }, { "contentX", "originX", "contentWidth", "width" } };

/** Pages that snap into place aren't scrolled: turning one is a step of its own. */
static bool scrolls(const QQuickItem& item)
{
    return item.inherits("QQuickFlickable") && takesTaps(item) && item.property("snapMode").toInt() == 0;
}

QQuickItem* Sight::scrolledTo(const QString& name) const
{
    QList<QPointer<QQuickItem>> lists; // scrolling one may end those in it
    for (QQuickItem* item : visibleIn(*m_window.contentItem()))
        if (scrolls(*item) && obstacleTo(*item).isEmpty()) lists << item;

    // A row that is made just now takes no taps yet: the list stays there, for the next look.
    const auto isAppearing = [&] {
        const QQuickItem* item = named(name).value(0);
        return item && obstacleTo(*item) == stillAppearing;
    };
    if (isAppearing()) return nullptr;

    // Half a page at a time, since a list makes its rows only when they come near.
    for (const QPointer<QQuickItem>& list : lists)
        for (const Axis& axis : axes) {
            if (!list || axis.room(*list) <= 0) continue;
            const auto moveTo = [&](double position) {
                list->setProperty(axis.position, position);
                QQuickDesignerSupport::polishItems(&m_window);
            };
            const double before = axis.of(*list, axis.position);
            const double step = std::max(axis.of(*list, axis.size) / 2, 50.0);
            for (double way = 0; way < axis.room(*list) + step; way += step) {
                moveTo(axis.first(*list) + std::min(way, axis.room(*list)));
                if (QQuickItem* found = reachable(name)) return found;
                if (isAppearing()) return nullptr;
            }
            moveTo(before);
        }
    return nullptr;
}
