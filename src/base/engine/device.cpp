#include "device.h"

#include "game.h"
#include "json_file.h"

#include <QCoreApplication>
#include <QDesktopServices>
#include <QMessageAuthenticationCode>
#include <QSysInfo>
#include <QUrl>
#include <QUuid>

Device::Device(Game& game)
    : Device(game.folder(), QSysInfo::machineUniqueId())
{
}

Device::Device(const QString& folder, const QByteArray& machine)
{
    const JsonFile file(folder + "/device.json");
    const std::optional<QJsonObject> kept = file.read();
    m_id = kept.value_or(QJsonObject()).value("id").toString();
    if (!m_id.isEmpty()) return;

    if (machine.isEmpty()) {
        m_id = QUuid::createUuid().toString(QUuid::Id128);
        if (kept) file.write({ { "id", m_id } }); // one that can't be opened today may be tomorrow
    } else {
        const QByteArray player = (applicationId() + folder).toUtf8();
        m_id = QMessageAuthenticationCode::hash(player, machine, QCryptographicHash::Sha256).toHex().left(32);
    }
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

bool Device::openLink(const QUrl& link)
{
    static const QStringList schemes { "https", "http", "mailto", "market", "myket", "bazaar" };
    if (link.isValid() && schemes.contains(link.scheme())) return QDesktopServices::openUrl(link);
    qWarning("A link of an unknown kind isn't opened: %s", qPrintable(link.scheme()));
    return false;
}
