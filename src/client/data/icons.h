#pragma once

#include <QString>

/**
 * The game's picture for what servers and rules call by a name of their own: a token, a category, a tournament's avatar.
 * Any other name is that of a picture itself.
 */
QString getIcon(const QString& name);
