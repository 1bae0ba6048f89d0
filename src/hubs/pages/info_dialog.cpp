#include "info_dialog.h"

#include "content/content_bundle_manager.h"
#include "data/localization.h"
#include "data/server_variables.h"
#include "kit/dialog_manager.h"
#include "link/analytics.h"
#include "wire/names.h"

#include <QFile>
#include <QJsonArray>

InfoDialog::InfoDialog()
    : BaseDialog("Pages/InfoView")
{
}

InfoDialog* InfoDialog::show(Game& game, GameplayInfoType type)
{
    InfoDialog* dialog = game.the<DialogManager>().spawn<InfoDialog>();
    dialog->init(type);
    return dialog;
}

static QUrl slidePicture(Game& game, const ContentAsset& set, const QString& name)
{
    if (const auto current = game.the<InfoPictures>().current.value(name)) return current();
    const QString own = "/assets/pictures/" + name + ".svg";
    return set.files.value(name, QFile::exists(':' + own) ? QUrl("qrc:" + own) : QUrl());
}

/** The key; or the text, where a number belongs into it. */
static QString slideText(Game& game, GameplayInfoType type, const QString& key)
{
    if (type != GameplayInfoType::ClanTournament) return key;
    return game.the<LocalizationManager>().of(key, { game.the<ServerVariables>().getValue("top_user_count", 3) });
}

Routine InfoDialog::init(GameplayInfoType type)
{
    m_type = type;
    report(0);
    if (const auto set = co_await the<ContentBundleManager>().loadItem("gameplay_info_" + nameOf(type)))
        for (const QJsonValue slide : set->json()["slides"].toArray()) {
            const QString picture = slide["InfoTexture"].toString();
            m_slides << QVariantMap { { "title", slide["titleKey"].toString() },
                { "description", slideText(game(), type, slide["descriptionKey"].toString()) },
                { "picture", slidePicture(game(), *set, picture) } };
        }
    m_failed = m_slides.isEmpty();
    emit changed();
}

void InfoDialog::report(int slide) const
{
    the<Analytics>().desingEvent(QStringLiteral("Info:Viewed:%1:Slide%2").arg(nameOf(m_type)).arg(slide + 1));
}
