#include "encryption.h"

#include <QSslCertificate>
#include <QSslSocket>

QSslConfiguration encryptionCheckedBy(const QString& certificateAuthority)
{
    QSslConfiguration encryption = QSslConfiguration::defaultConfiguration();
    encryption.setPeerVerifyMode(QSslSocket::VerifyPeer);
    if (!certificateAuthority.isEmpty()) // an unreadable file trusts nobody
        encryption.setCaCertificates(QSslCertificate::fromPath(certificateAuthority));
    return encryption;
}

QNetworkRequest waryRequest(const QUrl& address, const QString& certificateAuthority)
{
    QNetworkRequest request(address);
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    request.setRawHeader("Accept-Encoding", "identity");
    request.setSslConfiguration(encryptionCheckedBy(certificateAuthority));
    return request;
}
