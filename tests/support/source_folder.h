#pragma once

#include <QString>

/** Where a file or folder of the project lies: `inSource("assets/content")`. */
QString inSource(const QString& path);
