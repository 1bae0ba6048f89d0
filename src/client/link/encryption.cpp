#include "encryption.h"

#include <QHostAddress>
#include <QSslCertificate>
#include <QSslSocket>
#include <QUrl>

QSslConfiguration encryptionCheckedBy(const QString& certificateAuthority)
{
    QSslConfiguration encryption = QSslConfiguration::defaultConfiguration();
    encryption.setPeerVerifyMode(QSslSocket::VerifyPeer);
    if (!certificateAuthority.isEmpty()) // an unreadable file trusts nobody
        encryption.setCaCertificates(QSslCertificate::fromPath(certificateAuthority));
    return encryption;
}

bool isLoopback(const QString& host)
{
    return host == QLatin1String("localhost") || QHostAddress(host).isLoopback();
}

bool isSecure(const QUrl& address)
{
    return address.scheme() == "https" || (address.scheme() == "http" && isLoopback(address.host()));
}
