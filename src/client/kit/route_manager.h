#pragma once

#include "engine/component.h"

#include <functional>
#include <map>

/**
 * Opens places in the game by address, so that screens, banners and the server's popups need not know each other.
 *
 * An area registers its places once; each has an action that opens it: a tab, then a section on it, a dialog:
 *
 *     routes.add("Menu/Shop", [&hub](const QString&) { hub.scrollTo(MenuTab::Shop); });
 *     routes.open("Menu/Shop/gem", "popup");
 *
 * An address that begins with the name of a scene leads there first. Others, such as "Match/New", open wherever the
 * player is. Whoever offers a way to a place that may not exist asks `has` first.
 */
class RouteManager : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(Routes)
    QML_SINGLETON

public:
    /** Gets the rest of the address, which may name something that has no place of its own: the 42 of "Match/Resume/42". */
    using OpenAction = std::function<void(const QString& rest)>;

    explicit RouteManager(Game& game);
    static RouteManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<RouteManager>(engine); }

    void add(const QString& address, const OpenAction& openAction);
    Q_INVOKABLE bool has(const QString& address) const { return m_places.count(address); }

    /** Opens every place on the way, as far as there are any. The source tells analytics who asks. */
    Q_INVOKABLE void open(const QString& uri, const QString& source = {});

signals:
    void opened(const QString& uri, const QString& source);

private:
    void walk(const QString& uri) const;
    Routine walkInNewScene(QString uri);

    std::map<QString, OpenAction> m_places;
};
