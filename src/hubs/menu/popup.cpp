#include "popup.h"

#include "data/user_data.h"
#include "kit/open_link.h"
#include "kit/route_manager.h"
#include "link/analytics.h"

#include <QUrlQuery>

Popup::Popup()
    : BaseDialog("Menu/PopupView")
{
    connect(this, &BaseDialog::openChanged, this, [this] {
        if (isOpen()) report("Show");
    });
}

void Popup::dismiss()
{
    report("Clicked:Close");
    close();
}

QVariantList Popup::links() const
{
    QVariantList links;
    for (const LabeledUrl& link : buttons)
        links << QVariant::fromValue(link);
    return links;
}

void Popup::press(int button)
{
    const LabeledUrl link = buttons.at(size_t(button));
    close();
    if (link.url.contains("://")) return openUrl(link);
    report("Clicked:Route:" + link.label);
    the<RouteManager>().open(link.url, "popup");
}

void Popup::openUrl(const LabeledUrl& link)
{
    QUrl url(link.url);
    if (link.withId) {
        QUrlQuery query(url);
        query.addQueryItem("uid", QString::number(the<UserData>().userID()));
        url.setQuery(query);
    }
    report("Clicked:URL:" + link.label);
    openLink(game(), url);
}

void Popup::report(const QString& event)
{
    the<Analytics>().desingEvent("Popup:" + popupId + ':' + event);
}
