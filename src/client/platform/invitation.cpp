#include "invitation.h"

#include "data/build_settings.h"
#include "data/localization.h"
#include "data/user_data.h"
#include "share_sheet.h"

/** Three stores have a link of their own; the others take the third's. */
static QString downloadLink(Game& game)
{
    const int store = int(game.the<BuildSettings>().getBuildStore());
    QString link = game.the<LocalizationManager>().getValue("invitation_url");
    return link.replace("{0}", QString::number(store == 0 || store == 1 ? store : 2));
}

void shareInvitation(Game& game, const QString& textKey, const QStringList& details)
{
    const auto& texts = game.the<LocalizationManager>();
    QString text = texts.of(textKey, { texts.playerName(game.the<UserData>().playerName()), "Brisundal" });

    // What others copy or tap goes in as it is: the marks that keep values in order would become part of it.
    QStringList bare = details;
    bare << downloadLink(game);
    for (int i = 0; i < bare.size(); ++i)
        text.replace(QString("{%1}").arg(i + 2), bare[i]);
    game.the<ShareSheet>().share(text);
}
