#pragma once

#include "engine/component.h"
#include "purchases/shop_catalogue.h"

#include <QVariantList>

/** The shop's counter, on its page and in a match: what lies on it, and what a tap on each thing does. */
class ShopMenu : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool adShown MEMBER m_adShown NOTIFY adChanged) ///< gems for an ad are on offer
    Q_PROPERTY(bool hasAllMasters MEMBER m_hasAllMasters NOTIFY mastersChanged) ///< that a chest can hold

public:
    explicit ShopMenu(Game& game);
    static ShopMenu* create(QQmlEngine* engine, QJSEngine*) { return singleFor<ShopMenu>(engine); }

    void setHasAllMasters(bool has)
    {
        m_hasAllMasters = has;
        emit mastersChanged();
    }

    /** The catalogue's rows of these types, in its order, as ShopCard.qml shows them. */
    Q_INVOKABLE QVariantList rows(const QStringList& types) const;
    Q_INVOKABLE QVariantList exchangePacks() const;

    Q_INVOKABLE void clicked(const QVariantMap& row);
    Q_INVOKABLE void onClickGetGift(const QString& typed);
    Q_INVOKABLE void onClickedShowAds();

signals:
    void sectionWanted(const QString& type);
    void giftTaken();
    void adChanged();
    void mastersChanged();

private:
    void itemClicked(const shopItemClass& item);
    Routine buyIfSure(int id, QString question, QString picture);
    Routine activeGiftCode(QString code);
    void checkAdsInShop();
    void showAd(bool shown);

    bool m_adShown = false;
    bool m_hasAllMasters = false;
    Routine m_asking;
};
