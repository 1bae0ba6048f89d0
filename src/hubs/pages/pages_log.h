/*
 * Gives its includers one shared logging category, which can be filtered by name.
 */
#pragma once

#include <QLoggingCategory>

inline Q_LOGGING_CATEGORY(pagesLog, "brisundal.pages")
