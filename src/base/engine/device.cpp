#include "device.h"

#include "game.h"
#include "json_file.h"

#include <QCoreApplication>
#include <QDesktopServices>
#include <QSysInfo>
#include <QUrl>
#include <QUuid>

Device::Device(Game& game)
{
    const JsonFile file(game.folder() + "/device.json");
    m_id = file.read().value_or(QJsonObject()).value("id").toString();
    if (!m_id.isEmpty()) return;
    m_id = QUuid::createUuid().toString(QUuid::Id128);
    file.write({ { "id", m_id } });
}

QString Device::applicationId()
{
    return "com.brisundal.game";
}

QString Device::version()
{
    return QCoreApplication::applicationVersion();
}

QString Device::platform()
{
#ifdef Q_OS_IOS
    return "ios";
#else
    return "android";
#endif
}

QString Device::systemVersion()
{
    return QSysInfo::productVersion();
}

bool Device::openLink(const QUrl& link)
{
    static const QStringList schemes { "https", "http", "mailto", "market", "myket", "bazaar" };
    if (link.isValid() && schemes.contains(link.scheme())) return QDesktopServices::openUrl(link);
    qWarning("A link of an unknown kind isn't opened: %s", qPrintable(link.scheme()));
    return false;
}
