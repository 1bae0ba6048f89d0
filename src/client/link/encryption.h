#pragma once

#include "engine/loopback_host.h"

#include <QNetworkRequest>
#include <QSslConfiguration>

/**
 * How the game's servers have to prove themselves: by a certificate that one of these authorities vouches for, a PEM file.
 * Without one the device's own count.
 */
QSslConfiguration encryptionCheckedBy(const QString& certificateAuthority);

/** For a server that proves itself so. It can't lead elsewhere, and nothing small can unpack into something huge. */
QNetworkRequest waryRequest(const QUrl& address, const QString& certificateAuthority);
