/*
 * Defines the pass's log category, inline so that several sources can include it.
 */
#pragma once

#include <QLoggingCategory>

inline Q_LOGGING_CATEGORY(passLog, "brisundal.pass")
