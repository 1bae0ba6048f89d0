#pragma once

#include <QHostAddress>
#include <QUrl>

/** Whether a host is this machine: the only one that may be spoken to in the clear. */
inline bool isLoopback(const QString& host)
{
    return host == QLatin1String("localhost") || QHostAddress(host).isLoopback();
}

/** Whether nobody can answer in the name of an address: it is encrypted, or on this machine. */
inline bool isSecure(const QUrl& address)
{
    return address.scheme() == "https" || (address.scheme() == "http" && isLoopback(address.host()));
}
