#include "open_link.h"

#include "data/localization.h"
#include "dialog_message.h"
#include "engine/device.h"

/** What a player can type in elsewhere: without the query, which may hold the key to the account. Empty for a store. */
static QString readableAddress(const QUrl& link)
{
    static const QStringList readable { "https", "http", "mailto" };
    if (!readable.contains(link.scheme())) return {};
    return u'\u2066' + link.authority() + link.path() + u'\u2069'; // from the left, also in Persian
}

bool openLink(Game& game, const QUrl& link)
{
    if (Device::openLink(link)) return true;
    const QString text = game.the<LocalizationManager>().getValue("link_not_opened") + '\n' + readableAddress(link);
    DialogMessage::show(game, { .message = text.trimmed(), .title = "sorry" });
    return false;
}
