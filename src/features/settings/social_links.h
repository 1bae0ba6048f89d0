#pragma once

#include "engine/component.h"

#include <QVariantList>

/**
 * The game's pages in social networks. Opening one for the first time earns gems, which the server grants once.
 *
 * They are made for those who play in the local language; others aren't offered any.
 */
class SocialLinks : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /** Each with "text" and "picture", and the "gems" that it earns or else the key of a "note". */
    Q_PROPERTY(QVariantList links READ links NOTIFY changed)

public:
    explicit SocialLinks(Game& game);
    static SocialLinks* create(QQmlEngine* engine, QJSEngine*) { return singleFor<SocialLinks>(engine); }

    QVariantList links() const;
    int uncollected() const; ///< how many of them still earn gems
    Q_INVOKABLE void open(int index);

signals:
    void changed();

private:
    Routine collect(int index);
    bool isCollected(int index) const;
};
