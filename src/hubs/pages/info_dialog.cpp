#include "info_dialog.h"

#include "content/content_bundle_manager.h"
#include "kit/dialog_manager.h"
#include "link/analytics.h"
#include "wire/names.h"

#include <QFile>
#include <QJsonArray>

InfoDialog::InfoDialog()
    : BaseDialog("Pages/InfoView")
{
}

InfoDialog* InfoDialog::show(Game& game, GameplayInfoType type, const QVariantList& numbers)
{
    InfoDialog* dialog = game.the<DialogManager>().spawn<InfoDialog>();
    dialog->m_numbers = numbers;
    dialog->init(type);
    return dialog;
}

static QUrl slidePicture(Game& game, const ContentAsset& set, const QString& name)
{
    if (const auto current = game.the<InfoPictures>().current.value(name)) return current();
    const QString own = "/assets/pictures/" + name + ".svg";
    return set.files.value(name, QFile::exists(':' + own) ? QUrl("qrc:" + own) : QUrl());
}

Routine InfoDialog::init(GameplayInfoType type)
{
    m_type = type;
    report(0);
    if (const auto set = co_await the<ContentBundleManager>().loadItem("gameplay_info_" + nameOf(type)))
        for (const QJsonValue slide : set->json()["slides"].toArray()) {
            const QString picture = slide["InfoTexture"].toString();
            m_slides << QVariantMap { { "title", slide["titleKey"].toString() },
                { "description", slide["descriptionKey"].toString() }, { "picture", slidePicture(game(), *set, picture) } };
        }
    m_failed = m_slides.isEmpty();
    emit changed();
}

void InfoDialog::report(int slide) const
{
    the<Analytics>().desingEvent(QStringLiteral("Info:Viewed:%1:Slide%2").arg(nameOf(m_type)).arg(slide + 1));
}
