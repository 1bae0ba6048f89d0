#pragma once

#include "engine/game.h"

#include <QVariantMap>
#include <QtQml/qqmlregistration.h>
#include <map>

/** A card of the home page's carousel. Its view is given 712 x 624 units, keeps within them and takes its taps itself. */
struct CarouselBanner {
    QString key; ///< tells it from all others: "tournament_12"
    QString view; ///< named like a file in the module of its folder
    QVariantMap properties {}; ///< with which the view starts

    bool operator==(const CarouselBanner&) const = default;
};

/**
 * The banners in the middle of the home page. While there are none, the player's avatar stands there.
 *
 *     carousel.add(10, [&game] { return game.the<Tournaments>().banners(); });
 *     carousel.refresh();                  // whenever the answer may be another
 *
 * A feature's banner is a kind of the `MenuBannersController`; the tournaments say whether there is room for them.
 * Each source is asked anew when the menu opens and when home data come. Where banners depend on each other, in their order
 * or in whether they show, let one source bring them all. The carousel goes round by itself: give each banner once.
 */
class MenuCarousel : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QVariantList banners READ banners NOTIFY changed) ///< the `view`'s address and the `properties` of each
    Q_PROPERTY(int selected READ selected WRITE select NOTIFY selectedChanged)
    Q_PROPERTY(bool stopped READ isStopped NOTIFY stoppedChanged) ///< it goes round neither by itself nor by a finger

public:
    explicit MenuCarousel(Game&) { }
    static MenuCarousel* create(QQmlEngine* engine, QJSEngine*) { return singleFor<MenuCarousel>(engine); }

    void add(int order, std::function<std::vector<CarouselBanner>()> source);
    /** The banner in the middle stays there if it still exists; when nothing has changed, nothing is built anew. */
    void refresh();

    /** False when there is no such banner. */
    bool moveTo(const QString& key);
    QString selectedKey() const; ///< empty without banners

    QVariantList banners() const;
    int selected() const { return m_selected; }
    bool isStopped() const { return m_stopped; }
    void stopCarousel(bool stop); ///< for whoever points at a banner
    void select(int index);

signals:
    void changed();
    void selectedChanged();
    void stoppedChanged();

private:
    int indexOf(const QString& key) const;

    std::map<int, std::function<std::vector<CarouselBanner>()>> m_sources;
    std::vector<CarouselBanner> m_banners;
    int m_selected = 0;
    bool m_stopped = false;
};
