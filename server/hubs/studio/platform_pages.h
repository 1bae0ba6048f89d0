#pragma once

#include <QStringList>

// The platform's pages, as HTML

QString platformProfilePage(const QString& linkedName);
QString platformShopPage(int coins, const QStringList& pictures);
QString platformReferralPage(int player, int collectable, int coinsEach);
QString platformRefusalPage();

/** The shop page asks what is on offer: whoever sells something adds the addresses of a few pictures. */
struct ShopWindowDressed {
    QStringList pictures {};
};
