#pragma once

#include "language.h"

#include <QStringList>
#include <QUrl>

class Game;

/**
 * The address of a page of the studio, from a text in which "{language}" and "{token}" stand for the player's.
 *
 * Such texts come from the server, but the token opens the player's account: only pages of our own hosts get it, and
 * only over https or on this machine. Elsewhere its place stays empty.
 */
QUrl prepareServiceURL(QString address, Language language, const QString& token, const QStringList& ownHosts);
QUrl prepareServiceURL(Game& game, const QString& address);
