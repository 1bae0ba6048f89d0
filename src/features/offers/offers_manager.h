#pragma once

#include "engine/component.h"
#include "purchases/shop_catalogue.h"

#include <QVariantMap>

/**
 * The bundles that are on offer right now: which they are, which comes first, and when each opens by itself.
 *
 * Views get an offer as a card, see `OfferLooks::cardOf`. One whose look couldn't be had isn't shown anywhere.
 */
class OffersManager : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(Offers)
    QML_SINGLETON
    Q_PROPERTY(QVariantList inShop READ inShop NOTIFY changed) ///< cards, by id
    // For the icons of the home page; each a card, or undefined
    Q_PROPERTY(QVariant best READ best NOTIFY changed) ///< the most important one, unless the other icon has it
    Q_PROPERTY(QVariant starterPack READ starterPack NOTIFY changed) ///< up to the board event's level

public:
    explicit OffersManager(Game& game);
    static OffersManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<OffersManager>(engine); }

    /** A login replaces all of them. Of two with one id the first counts. */
    void initialize(const std::vector<shopBundleClass>& offers);
    /** The server pushes one; it replaces what had its id, and opens as soon as its look is there. */
    Routine loadOffer(shopBundleClass offer);
    /** Also for one whose time is up. */
    void removeBoughtOffer(int id);

    /** Whether the player is far enough into the game to be offered anything. */
    bool shouldCreate() const;
    const shopBundleClass* getBundle(int id) const;
    const std::vector<shopBundleClass>& bundlesByPriority() const { return m_offers; }
    qint64 timeLeft(const shopBundleClass& offer) const; ///< whole seconds

    /** The most important offer that hasn't opened yet; one for each time that home data come. */
    Routine showPopupOfferWithPriority();
    Q_INVOKABLE bool showOfferPopup(int id);
    Q_INVOKABLE void buy(int id);

    Q_INVOKABLE QVariantMap cardOf(int id) const;
    QVariantList inShop() const;
    QVariant best() const;
    QVariant starterPack() const;

signals:
    void changed();
    void dropped(int id);

private:
    std::vector<shopBundleClass> showable() const; ///< by id
    const shopBundleClass* starterIn(const std::vector<shopBundleClass>& offers) const;
    void add(const shopBundleClass& offer);
    void homeDataReceived();
    void announceInShop();
    void refreshMenu();
    Routine dropWhatRunsOut();

    std::vector<shopBundleClass> m_offers; ///< the most important first; equals as they came
    int m_announced = 0; ///< in this menu
    bool m_popupIsDue = false;
};
