#pragma once

#include "wire/server_object.h"

// The platform's pages, as HTML, in the language of the words

QString platformProfilePage(const ServerObjectMap& words, const QString& linkedName);
QString platformShopPage(const ServerObjectMap& words, int coins, const QStringList& pictures);
QString platformReferralPage(const ServerObjectMap& words, int player, int collectable, int coinsEach);
QString platformRefusalPage(const ServerObjectMap& words);

/** The shop page asks what is on offer: whoever sells something adds the addresses of a few pictures. */
struct ShopWindowDressed {
    QStringList pictures {};
};
