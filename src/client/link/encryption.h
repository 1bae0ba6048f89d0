#pragma once

#include <QSslConfiguration>

class QUrl;

/**
 * How the game's servers have to prove themselves: by a certificate that one of these authorities vouches for, a PEM file.
 * Without one the device's own count.
 */
QSslConfiguration encryptionCheckedBy(const QString& certificateAuthority);

/** Whether a host is this machine: the only one that may be spoken to in the clear. */
bool isLoopback(const QString& host);

/** Whether nobody can answer in the name of an address: it is encrypted, or on this machine. */
bool isSecure(const QUrl& address);
