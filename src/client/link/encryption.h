#pragma once

#include "engine/loopback_host.h"

#include <QSslConfiguration>

/**
 * How the game's servers have to prove themselves: by a certificate that one of these authorities vouches for, a PEM file.
 * Without one the device's own count.
 */
QSslConfiguration encryptionCheckedBy(const QString& certificateAuthority);
