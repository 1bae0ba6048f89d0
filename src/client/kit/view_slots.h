#pragma once

#include "engine/game.h"

#include <QVariantMap>
#include <QtQml/qqmlregistration.h>
#include <map>

/**
 * Lets a screen show what features bring, without knowing any of them.
 *
 * The screen names a place and says where it is (see Slot.qml); a feature puts a view there, in its install function:
 *
 *     Slot { place: "Home/LeftRail"; columns: 1 }
 *     game.the<ViewSlots>().add("Home/LeftRail", 30, "Piggy/PiggyIcon");
 *
 * The views of a place stand in the order of their numbers, and each number is given once. A view is made with its screen
 * and decides for itself whether it shows: one that isn't `visible` takes no room.
 */
class ViewSlots : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    explicit ViewSlots(Game&) { }
    static ViewSlots* create(QQmlEngine* engine, QJSEngine*) { return singleFor<ViewSlots>(engine); }

    /** The view is named like a file in the module of its folder. It starts with these properties. */
    void add(const QString& place, int order, const QString& view, const QVariantMap& properties = {});

    /** What stands in a place, in order: the `view`'s address and the `properties` of each. */
    Q_INVOKABLE QVariantList at(const QString& place) const;

private:
    std::map<QString, std::map<int, QVariantMap>> m_places;
};
