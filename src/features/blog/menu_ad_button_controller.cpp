#include "menu_ad_button_controller.h"

#include "content/downloads.h"
#include "data/server_variables.h"
#include "kit/open_link.h"

#include <QBuffer>
#include <QImageReader>
#include <QJsonDocument>

/** A PNG or JPEG of a sensible size, as an address that a view can show; else an empty one. */
static QUrl asIcon(QByteArray data)
{
    constexpr int longestSide = 2048;
    QBuffer buffer(&data);
    QImageReader reader(&buffer);
    const QByteArray format = reader.format();
    if (format != "png" && format != "jpeg") return {};
    if (std::max(reader.size().width(), reader.size().height()) > longestSide || reader.read().isNull()) return {};
    return QUrl::fromEncoded("data:image/" + format + ";base64," + data.toBase64());
}

Routine MenuAdButtonController::load()
{
    constexpr qint64 largestIcon = 2 << 20;
    const QJsonDocument ad = QJsonDocument::fromJson(the<ServerVariables>().getValue("menu_ad_button", "").toUtf8());
    if (!ad.isObject()) co_return;
    m_hasData = true;
    m_adUrl = ad["ad_url"].toString();
    emit changed();

    const Download picture = co_await the<Downloads>().get(ad["icon_url"].toString(), largestIcon);
    m_icon = asIcon(picture.data);
    m_hasData = !m_icon.isEmpty();
    m_removeBackground = ad["remove_bg"].toBool();
    if (!m_hasData)
        qInfo().noquote() << "Error download ad image:" << (picture.error.isEmpty() ? "no picture" : picture.error);
    emit changed();
}

void MenuAdButtonController::onClick() const
{
    if (!m_adUrl.isEmpty()) openLink(game(), m_adUrl);
}
