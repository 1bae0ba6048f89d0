#include "invitation.h"

#include "data/build_settings.h"
#include "data/localization.h"
#include "data/user_data.h"
#include "share_sheet.h"

/** Three stores have a link of their own; the others take the third's. */
static QString downloadLink(StoreType store)
{
    const int number = int(store);
    return "https://brisundal.example/get/" + QString::number(number == 0 || number == 1 ? number : 2);
}

void shareInvitation(Game& game, const QString& textKey, const QStringList& details)
{
    const auto& texts = game.the<LocalizationManager>();
    QVariantList values { texts.playerName(game.the<UserData>().playerName()), "Brisundal" };
    for (const QString& detail : details)
        values << detail;
    values << downloadLink(game.the<BuildSettings>().getBuildStore());
    game.the<ShareSheet>().share(texts.of(textKey, values));
}
